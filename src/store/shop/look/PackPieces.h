#pragma once

#include "kit/Kit.h"

// What a pack on sale is made of, in the store and in the offers.
namespace Store::Look {

// A solid card whose face darkens towards its lower edge.
Kit::Solid& AddPackCard(Kit::Parent parent, const std::string& name, Kit::Color color,
                        const Kit::Place& place);
// The pack's picture, on a soft light and with a twinkle.
Engine::Picture& AddPackPicture(Kit::Parent parent, const Kit::Icon& picture, const Kit::Place& place);
// A dark pill for the number of coins.
Engine::Label& AddCoinsPill(Kit::Parent parent, Kit::Color color, const Kit::Place& place);
// A dark strip whose items share its width.
Engine::HorizontalLayout& AddItemStrip(Kit::Parent parent, Kit::Color cardColor, const Kit::Place& place);
// Gives the label of its amount; the label's parent is the whole item.
Engine::Label& AddStripItem(Engine::HorizontalLayout& strip, const Kit::Icon& icon, bool unlimited = false);
// An object named "Price", still without a text: the price goes into Kit::LabelOf(button).
Engine::Button& AddPriceButton(Kit::Parent parent, const Kit::Place& place);

}  // namespace Store::Look
