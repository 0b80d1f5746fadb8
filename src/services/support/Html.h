#pragma once

#include <string>
#include <string_view>
#include <vector>

// The little HTML that help articles are written in.
namespace Quillon::Support::Html {

std::string Strip(std::string_view html);
// One plain text for each paragraph or list item; items begin with a bullet.
std::vector<std::string> Paragraphs(std::string_view html);

}  // namespace Quillon::Support::Html
