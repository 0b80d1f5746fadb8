/*
 * Builds the message popup and the toast. The popup's root also carries the modals' component and
 * the saving notice. The builder hands each widget to GenericMessagePopup and at the end
 * subscribes its EnablePanel to the hub's channel, from which the messages come.
 */
#include "screens/messages/look/Messages.h"

#include "kit/BackKey.h"
#include "kit/Kit.h"
#include "metagame/events/HubChannels.h"
#include "metagame/events/Listen.h"
#include "presentation/common/BlackNotificationSystem.h"
#include "presentation/common/GenericModals.h"
#include "screens/messages/GenericMessagePopup.h"
#include "screens/messages/SavingNotice.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;
using Brisoka::Localization::Components::LocalizedTextMeshPro;

void BuildMessagePopup(SceneObject& root) {
  root.Add<Presentation::GenericModals>();
  root.Add<SavingNotice>();
  auto& message = root.Add<GenericMessagePopup>();
  // The blank title is a placeholder; EnablePanel writes the real one or hides the ribbon.
  const Popup popup = MakePopup(message, {.order = CanvasOrder::Messages,
                                          .title = " ",
                                          .ribbon = Other,
                                          .closing = Closing::None,
                                          .size = {880, 820}});
  message.titleLocalization = popup.title->Add<LocalizedTextMeshPro>();
  // Found by its name, so renaming the ribbon's object in the kit would break this.
  message.titleRibbon = popup.box->Object().Find("Ribbon");

  auto& column = AddColumn(AddBody(popup), Place::Fill(36, 21, 36, 21), 8);
  column.controlHeight = true;  // without a picture the text has its room as well
  message.image = AddIcon(column, "video", Place::Center({300, 190}));
  message.image->Add<LayoutItem>().preferred = {300, 190};
  Label& text = AddLabel(column, {.place = Place::Center({720, 220})});
  message.messageLocalization = text.Add<LocalizedTextMeshPro>();
  auto& room = text.Add<LayoutItem>();
  // The text asks for no height of its own and takes what the column has left. The picture claims
  // 190; when it is hidden, that height goes to the text as well.
  room.min = room.preferred = {0, 0};
  room.flexible = {0, 1};

  message.confirmButton = AddButtons(popup, {{.text = "OK", .name = "Confirm"}})[0];
  message.confirmButtonLocalization = LabelOf(*message.confirmButton).Add<LocalizedTextMeshPro>();
  // The popup closes in no way of its own, so the back key is given to the confirm button.
  TakeBackKey(*popup.container, message.confirmButton);
  Metagame::Listen(Metagame::HubChannels::Get().onShowGenericModal, &message,
                   &GenericMessagePopup::EnablePanel);
}

void BuildToast(SceneObject& root) {
  // Lies ten above the messages and takes no touches, so what is beneath stays usable.
  AddCanvas(root, CanvasOrder::Messages + 10).touchable = false;
  auto& toast = root.Add<Presentation::BlackNotificationSystem>();
  auto& band = AddWidget<Picture>(root, "Toast", {{0, 0.5f}, {1, 0.5f}, {0.5f, 0.5f}, {}, {0, 190}});
  band.color = Night.WithAlpha(0.92f);
  toast.wholeNotificationCanvasGroup = band.Add<Group>();
  // Invisible from the start, until something raises the alpha.
  toast.wholeNotificationCanvasGroup->alpha = 0;
  toast.notificationText = AddLabel(band, {.place = Place::Fill(60, 20, 60, 20)}).Add<LocalizedTextMeshPro>();
}

}  // namespace Screens::Look
