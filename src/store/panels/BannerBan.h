#pragma once

#include "ads/AdVisibilityBan.h"

namespace Store {

// Keeps the footer banner and the medium rectangle off a panel.
class BannerBan {
 public:
  explicit BannerBan(std::string reason) : _ban(std::move(reason)) {}

  void Add() const;
  void AddForMediumRectangleOnly() const;
  void Remove() const;

 private:
  Ads::AdVisibilityBan _ban;
};

}  // namespace Store
