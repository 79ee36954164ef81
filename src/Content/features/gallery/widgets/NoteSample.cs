/*
 * Builds a hidden note and a mount for a log mark, and gives both to a GalleryNotes component that
 * two buttons call. The card also gets a setter with the built-in dialog for connection errors.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class NoteSample() : WidgetSample("Notes")
{
    public override void Add(Pane card, ContentBuild build)
    {
        var rules = card.Object.AddComponent<GalleryNotes>();
        card.TealButton("The soup", new Rect(24, 54, 156, 56)).Clicked.Calls(rules, r => r.TellAboutSoup);
        card.TealButton("The log", new Rect(192, 54, 156, 56)).Clicked.Calls(rules, r => r.ShowLog);

        // The mark is no child of the card. It goes into the bundle as a template, and the
        // instantiator gets what the bundle returns for it.
        var template = Pane.Template("GalleryLogMark", build.Kit, 40, 40);
        template.Picture("icon-scroll", 20, 20);
        rules.m_Log = card.Point("Log", 76, 130).Object.AddComponent<OnLogsEnabledInstantiator>();
        rules.m_Log.m_ChildrenToInstantiate = [build.Bundle("bundle_gallery").Add(template.Object.Name, template.Object)];

        var note = card.Tray(new Rect(24, 150, 324, 116));
        rules.m_Note = note.Object.AddComponent<ItemInfoPanel>();
        rules.m_Colour = Palette.Plum;
        var header = note.Shade(new Rect(0, 0, 324, 44), Palette.White);
        // The panel wants the image itself, so it is looked up below the shade, even if it is
        // inactive.
        rules.m_Note.headerImage = header.Object.FindBelow<Image>(withInactive: true);
        rules.m_Note.headerText = note.Label("", TextStyle.Count with { Size = 24 }, new Rect(20, 0, 240, 44));
        rules.m_Note.descriptionText = note.Label("", TextStyle.Body, new Rect(16, 48, 292, 64));
        note.RoundButton(Tone.Coral, "icon-close", 300, 8, 20).Clicked.Calls(rules.m_Note, n => n.Close);
        // The note starts hidden, after its texts and its close button have been connected.
        note.Object.IsActive = false;

        // A scene may bring its own dialog; this one uses the default.
        build.Get<MessagesContent>();
        card.Object.AddComponent<ConnectionErrorDialogSetter>().m_ShippedPrefabSource =
            build.BuiltIn.Get<SceneObject>("Prefabs/ConnectionErrorDialog");
    }
}
