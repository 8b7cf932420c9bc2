/*
 * Builds the update popup from nodes on its own root. Build turns the update type into canWait,
 * and OnBuild stacks the buttons that apply, then sizes the panel to fit them. The same flag
 * decides whether Later exists and whether the back key is given a way to close.
 */
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Tools;

/// <summary>Asks the player to get the new version. One that isn't urgent can be put off.</summary>
public sealed class ForceUpdatePanel(bool canWait) : Component
{
    public static Node Build(Updater.UpdateType type) =>
        new("UpdatePanel", Rect.Fill) { new ForceUpdatePanel(type == Updater.UpdateType.Flexible) };

    public static void OpenStorePage() => Services.Device.OpenLink(NativeData.StoreURL);

    protected override void OnBuild()
    {
        // An x scale of -1 mirrors the popup for right-to-left languages.
        Node.Scale = new(InternalLocalization.RightToLeft ? -1 : 1, 1);
        Node.Add(new Node("Dim", Rect.Fill) { new Dim() });
        Node.Add(new BackKeyCatcher(canWait ? Node.Destroy : null));
        var panel = new Node("Panel", Rect.Centre(600, 0))
        {
            new Panel("sparkles"),
            new Node("Title", Rect.At(36, 130, 528, 60)) { new Label(Look.Title), new InternalLocalizedText("update_title") },
            new Node("Text", Rect.At(36, 196, 528, 110))
            {
                new Label(Look.Body.In(Look.SecondInk)),
                new InternalLocalizedText(StorePage.Exists ? "update_text" : "update_no_page"),
            },
        };
        // Next free height below the text; each button added moves it down. With both buttons it
        // goes 322, 450, 546 and the panel is 566 high; with Later alone it ends at 418, giving
        // 438.
        var y = 322;
        if (StorePage.Exists)
        {
            panel.Add(new Node("Update", Rect.At(36, y, 528, 104)) { MakeButton(Look.Primary, "update_button", OpenStorePage) });
            y += 128;
        }
        if (canWait)
        {
            panel.Add(new Node("Later", Rect.At(172, y, 256, 72)) { MakeButton(Look.Secondary, "update_later", Node.Destroy) });
            y += 96;
        }
        panel.Size = new(600, y + 20);
        Node.Add(panel);
    }

    private static Button MakeButton(ButtonStyle style, string key, Action click) =>
        new(style, UIElements.WithClick(click)) { Text = InternalLocalization.GetText(key) };
}
