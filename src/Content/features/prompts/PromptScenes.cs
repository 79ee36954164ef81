/*
 * Builds four small windows: the requests for notifications and for email, the offer of a clip,
 * and the reward for watching it. Each method starts with Window, which opens a panel with a sign
 * and Nell and registers the scene, then attaches its modal component. Stack then turns the panel
 * into a column, and texts and slots are added from top to bottom. Buttons call methods of the
 * modal, and its fields receive the parts that it has to reach later.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class PromptScenes(ContentBuild build)
{
    /// <summary>
    /// Less the 40 that Stack leaves on each side, 420 remain, which is the width of the reward
    /// slot in AddOffer.
    /// </summary>
    private const float Width = 500;

    /// <summary>
    /// Fits the button slots of 300 by 100: it leaves 12 above and 8 below.
    /// </summary>
    private static readonly Rect s_MainButton = new(0, 12, 300, 80);

    public void Add()
    {
        AddNotifications();
        AddEmail();
        AddOffer();
        AddReward();
    }

    private void AddNotifications()
    {
        var (screen, panel) = Window(ScenePaths.kPushNotificationModal, "icon-bell");
        var modal = screen.Object.AddComponent<PushNotificationModal>();
        modal.m_Window = panel.Behaviour;
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        screen.BackKey().Calls(modal, m => m.OnCloseButtonPressed);
        // Paragraphs and slots carry no position; the column places them in the order of the calls
        // below.
        Stack(panel);
        Pane.Localize(panel.Paragraph("Shall we call you?", Title), "PushNotificationModal:Title");
        Pane.Localize(
            panel.Paragraph("We can tell you when your energy is back.", TextStyle.Body),
            "PushNotificationModal:Message");
        // A slot gives a fixed area inside the column, in which button and spinner can be placed
        // by coordinates.
        var slot = panel.Slot("Button", 300, 100);
        var yes = slot.GreenButton("Yes, please", s_MainButton);
        yes.onTapped.Calls(modal, m => m.OnOkButtonPressed);
        Pane.Localize(yes, "PushNotificationModal:Yes");
        // Made after the button so that it lies above it and catches the taps meant for it.
        modal.m_SpinnerContainer = Spinner(slot.Layer("Waiting"));
    }

    private void AddEmail()
    {
        var (screen, panel) = Window(ScenePaths.kContactabilityEmailModal, "icon-letters");
        var modal = screen.Object.AddComponent<ContactabilityEmailModal>();
        modal.m_Window = panel.Behaviour;
        panel.CloseButton().onTapped.Calls(modal, m => m.OnClosePressed);
        screen.BackKey().Calls(modal, m => m.OnClosePressed);
        Stack(panel);
        Pane.Localize(panel.Paragraph("Shall we write to you?", Title), "ContactabilityEmailModal:Title");
        Pane.Localize(panel.Paragraph("An address keeps your town safe.", TextStyle.Body), "ContactabilityEmailModal:Message");
        var yes = panel.Slot("Button", 300, 100).GreenButton("Yes, please", s_MainButton);
        yes.onTapped.Calls(modal, m => m.OnOkButtonPressed);
        // Uses the text id of the notification window, so a change to that text shows in both.
        Pane.Localize(yes, "PushNotificationModal:Yes");
    }

    private void AddOffer()
    {
        var (screen, panel) = Window(ScenePaths.kRewardedAdOffer, "icon-gift");
        var modal = screen.Object.AddComponent<RewardedAdOffer>();
        modal.m_Window = panel.Behaviour;
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        Stack(panel);
        Pane.Localize(panel.Paragraph("A short clip", Title), "RewardedAdOffer:Title");
        Pane.Localize(
            panel.Paragraph("Watch it to the end and get this:", TextStyle.Body), "RewardedAdOffer:Message");
        modal.rewardItem = AddItem(panel.Slot("Reward", 420, 136));
        var watch = panel.Slot("Button", 300, 100).GrapeButton("Watch", s_MainButton);
        watch.onTapped.Calls(modal, m => m.OnConfirmButtonPressed);
        Pane.Localize(watch, "RewardedAdOffer:Watch");
    }

    private void AddReward()
    {
        var (screen, panel) = Window(ScenePaths.kAdRewardModal, "icon-smile");
        var modal = screen.Object.AddComponent<AdRewardModal>();
        modal.m_Window = panel.Behaviour;
        Stack(panel);
        // Title, message and button text go to the modal's fields instead of being tied to fixed
        // text ids here.
        modal.m_Title = panel.Paragraph("Thanks for watching!", Title);
        modal.m_Message = panel.Paragraph("This is for you.", TextStyle.Body);
        var reward = panel.Slot("Reward", 300, 150);
        reward.Light(new Rect(30, 0, 240, 150));
        modal.m_RewardIcon = reward.Part("Icon", new Rect(95, 0, 110, 110)).Object.AddComponent<AsyncImageLAF>();
        // Keeps the loaded picture in its square of 110 instead of letting it take its native
        // size.
        modal.m_RewardIcon.m_SizeImagesToNativeOnLoad = false;
        modal.m_RewardIcon.m_NewImageSlot = Picture(reward, new Rect(95, 0, 110, 110));
        modal.m_RewardNumber = reward.Label("+1", TextStyle.Headline, new Rect(0, 108, 300, 42));
        var thanks = panel.Slot("Button", 300, 100).GreenButton("Great!", s_MainButton);
        thanks.onTapped.Calls(modal, m => m.OnButtonPressed);
        modal.m_ButtonText = thanks.SceneObject.FindBelow<Label>(withInactive: true)!;
    }

    /// <summary>
    /// A changed copy, so TextStyle.Headline itself keeps its size.
    /// </summary>
    private static TextStyle Title => TextStyle.Headline with { Size = 36 };

    private (Pane Screen, Pane<WindowMotion> Panel) Window(AssetPath path, string icon)
    {
        var screen = Pane.Screen(path.name!, build.Kit);
        var panel = screen.OpenWindow(Width, 300);
        panel.Sign(icon);
        panel.HostNell(build);
        // Registered before the caller adds its modal and texts, so these must go onto this same
        // screen.
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
        return (screen, panel);
    }

    private static void Stack(Pane panel) => panel.Column(top: 64, side: 40, bottom: 24, gap: 12);

    /// <summary>Shows the picture first, then the name or the amount that the player owns.</summary>
    private static RevealLootItem AddItem(Pane slot)
    {
        var tray = slot.Tray(new Rect(0, 0, 420, 136));
        var item = tray.Object.AddComponent<RevealLootItem>();
        item.m_Image = Picture(tray, new Rect(20, 13, 110, 110));
        item.m_QuantityTextLabel =
            tray.Label("+1", TextStyle.Number with { Size = 44, Side = HorizontalAlignment.Left }, new Rect(150, 14, 250, 60));
        item.m_BasicItemNameLabel = tray.Label("Energy", TextStyle.Body.Left, new Rect(150, 76, 250, 40));
        // Has exactly the place of the name label above, so the two would cover each other if both
        // showed.
        var owned = tray.Part("Owned", new Rect(150, 76, 250, 40));
        item.m_PreviousCurrency = owned.Object.AddComponent<PreviousCurrency>();
        item.m_PreviousCurrency.m_Icon = Picture(owned, new Rect(0, 4, 32, 32));
        item.m_PreviousCurrency.m_QuantityText = owned.Label("12", TextStyle.Number.Left, new Rect(42, 0, 200, 40));
        return item;
    }

    /// <summary>
    /// Pictures fit into their place without stretching and let touches through to what lies below.
    /// </summary>
    private static Image Picture(Pane pane, Rect place)
    {
        var image = pane.Part("Picture", place).Object.AddComponent<Image>();
        (image.KeepsAspect, image.TakesRays) = (true, false);
        return image;
    }

    /// <summary>Covers the button, with a light running beside it.</summary>
    private static SceneObject Spinner(Pane layer)
    {
        layer.Object.AddComponent<TouchArea>();
        // The slot is 300 wide, so 340 is 40 to the right of the button, and 52 is the button's
        // middle: 12 + 80 / 2.
        layer.Point("Wheel", 340, 52).NotchWheel();
        return layer.Object;
    }
}
