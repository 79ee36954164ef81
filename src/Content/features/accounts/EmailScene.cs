/*
 * Builds the window for connecting an e-mail address as five layers of one panel, each with its
 * own step component. Add creates the screen, the ways to leave it and the touch area around the
 * window, then collects the steps in m_WindowTabs and puts the scene into the bundle that its path
 * names. Each step comes from AddWindow, which makes the layer and its submit button; the two
 * steps that take an address reach it through AddEntry. The layers start inactive and nothing here
 * shows one.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Steps for connecting an email address, shown one at a time.</summary>
internal sealed class EmailScene(ContentBuild build)
{
    private const float Width = 680;
    private const float Height = 540;
    private const float Side = 50;
    private const float Room = Width - 2 * Side;

    public void Add()
    {
        var path = ScenePaths.kConnectEmail;
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<ConnectEmailModal>();
        var panel = screen.OpenWindow(Width, Height);
        modal.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("E-mail", width: 360), "ConnectEmail:Title");
        panel.CloseButton().onTapped.Calls(modal, m => m.OnClosePressed);
        screen.BackKey().Calls(modal, m => m.OnClosePressed);
        // Below the shade, which already is a picture.
        var beside = SceneObject.Draft("Beside", panel.Behaviour.SceneObject.FindChild("Shade"));
        // Anchors from corner to corner without extra size stretch this object over the whole
        // shade, so that a tap beside the window reaches OnBackgroundClicked.
        beside.AddComponent<TouchArea>();
        var place = (CanvasTransform)beside.Transform;
        (place.AnchorMin, place.AnchorMax, place.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);
        beside.AddComponent<Button>().Clicked.Calls(modal, m => m.OnBackgroundClicked);
        // The calls in this list also create the layers, so its order is the order in which they
        // join the panel. Each step carries its own type in m_Tab.
        modal.m_WindowTabs =
        [
            AddFirst(panel),
            AddUpdate(panel),
            AddCode(panel),
            AddEnd(panel),
            AddPending(panel),
        ];
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
    }

    /// <summary>
    /// Adds what the steps for a first and a changed address share: the field at 190, the ticks at
    /// 276 and 344 and the button at 424. The callers fill the room above the field, so their parts
    /// must end before 190; the reward label, for example, ends at 146 + 40 = 186.
    /// </summary>
    private static (T Entry, Pane Window) AddEntry<T>(Pane panel, ConnectEmailTabType tab) where T : EmailEntry, new()
    {
        var (entry, window) = AddWindow<T>(panel, tab, "ConnectEmail:Send", 424);
        entry.m_EmailInputField = AddField(window, 190, "ConnectEmail:EmailEntry:Hint", 254);
        (entry.m_AgreementCheckmark, var agreement) = AddTick("Agreement", 276);
        // The agreement has a fixed text, whereas the label of the offers goes to the entry
        // without a text id.
        Pane.Localize(agreement, "ConnectEmail:EmailEntry:Agreement");
        (entry.m_OffersCheckmark, entry.m_OffersLabel) = AddTick("Offers", 344);
        return (entry, window);

        (UICheckbox Box, Label Label) AddTick(string name, float top)
        {
            // The search has to include inactive objects, because AddWindow has already switched
            // off the layer that holds the box.
            var box = window.Checkbox(name, new Rect(Side, top, Room, 60));
            return (box, box.SceneObject.FindBelow<Label>(withInactive: true)!);
        }
    }

    private static EmailEntry AddFirst(Pane panel)
    {
        var (entry, window) = AddEntry<EmailEntry>(panel, ConnectEmailTabType.EmailEntry);
        Pane.Localize(AddText(window, 60, 84), "ConnectEmail:EmailEntry:Text");
        entry.m_RewardLabel = window.Label("…", TextStyle.Number, new Rect(Side, 146, Room, 40));
        return entry;
    }

    private static UpdateEmailEntry AddUpdate(Pane panel)
    {
        var (entry, window) = AddEntry<UpdateEmailEntry>(panel, ConnectEmailTabType.UpdateEmailEntry);
        Pane.Localize(AddText(window, 60, 70), "ConnectEmail:UpdateEmailEntry:Text");
        entry.m_CurrentEmail = window.Label("odette@example.org", TextStyle.Number, new Rect(Side, 134, Room, 40));
        return entry;
    }

    private static EnterVerificationCode AddCode(Pane panel)
    {
        var (code, window) = AddWindow<EnterVerificationCode>(
            panel, ConnectEmailTabType.EnterVerificationCode, "ConnectEmail:Confirm", 400);
        AddLetter(window, 102, 1.8f);
        // This label gets no text id, unlike the hint below, and is handed to the step instead.
        code.m_InstructionsLabel = AddText(window, 152, 140);
        code.m_VerificationCodeInputField = AddField(window, 304, "ConnectEmail:EnterVerificationCode:Hint", 6);
        return code;
    }

    private static EmailAdded AddEnd(Pane panel)
    {
        var (end, window) = AddWindow<EmailAdded>(panel, ConnectEmailTabType.EmailAdded, "ConnectEmail:Done", 400);
        Pane.Localize(AddText(window, 80, 130), "ConnectEmail:EmailAdded:Instructions1");
        end.m_Instructions2Label = AddText(window, 230, 130);
        return end;
    }

    private static ContinueFromUnverifiedEmail AddPending(Pane panel)
    {
        var (pending, window) = AddWindow<ContinueFromUnverifiedEmail>(
            panel, ConnectEmailTabType.ContinueFromUnverifiedEmail, "ConnectEmail:EnterCode", 290);
        AddLetter(window, 122, 2.4f);
        pending.m_SyncCodeInstructions = AddText(window, 186, 90);
        // Stands below the submit button, which ends at 290 + 80 = 370. AddWindow connects just
        // the submit button, so this second way is connected here.
        var again = window.CreamButton("StartOver", new Rect(150, 400, Width - 300, 66));
        again.onTapped.Calls(pending, p => p.OnStartOverPressed);
        Pane.Localize(again, "ConnectEmail:StartOver");
        return pending;
    }

    /// <summary>
    /// Centres a light and the letter on the window. The light reaches from 82 above y to 88 below
    /// it, so y = 102 covers 20 to 190.
    /// </summary>
    private static void AddLetter(Pane window, float y, float size)
    {
        window.Light(new Rect(Width / 2 - 150, y - 82, 300, 170));
        window.Picture("icon-letters", Width / 2, y, size);
    }

    /// <summary>
    /// Adds a hidden layer with its step component and submit button, which the callers then fill.
    /// The type argument decides which OnSubmitPressed runs, and tab names the layer.
    /// </summary>
    private static (T Step, Pane Window) AddWindow<T>(Pane panel, ConnectEmailTabType tab, string submit, float top)
        where T : ConnectEmailWindow, new()
    {
        var window = panel.Layer($"{tab}");
        window.Object.IsActive = false;
        var step = window.Object.AddComponent<T>();
        step.m_Tab = tab;
        // The button is named after the part of the text id behind the first colon:
        // "ConnectEmail:Send" gives "Send". Without a colon IndexOf returns -1, and the whole id
        // is used.
        step.m_SubmitButton = window.GreenButton(submit[(submit.IndexOf(':') + 1)..], new Rect(150, top, Width - 300, 80));
        step.m_SubmitButton.onTapped.Calls(step, s => s.OnSubmitPressed);
        Pane.Localize(step.m_SubmitButton, submit);
        return (step, window);
    }

    private static Label AddText(Pane window, float top, float height) =>
        window.Label("…", TextStyle.Body, new Rect(Side, top, Room, height));

    private static InputField AddField(Pane window, float top, string hint, int limit)
    {
        var field = window.Input<OrbanitInputField>("…", new Rect(Side, top, Room, 64), limit: limit);
        field.SceneObject.AddComponent<TypingFocus>();
        Pane.Localize(field, hint);
        return field;
    }
}
