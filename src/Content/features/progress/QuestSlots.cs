/*
 * Builds the list slots of the progress window as finished objects and puts them into the bundle
 * of kProgressModal. MakeQuest, MakeNothing and MakeChain take a pane from Make, attach a view
 * component, fill the fields of that view and add the result under its name. AddQuest does the
 * shared part for the quest and the chain slot, so both call it before they use fields it sets,
 * such as m_TimeLeftText. AddChainBar and AddBadge are static and need no QuestSlots.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Slots for the lists of the progress window.</summary>
internal sealed class QuestSlots(ContentBuild build, Artwork art)
{
    public const float Width = 912;

    /// <summary>Distance between slots.</summary>
    public const float Pitch = 177;

    private readonly BundleDraft m_Bundle = build.Bundle(ScenePaths.kProgressModal.bundle!);

    public SceneObject MakeQuest()
    {
        var slot = Make("QuestSlot", Pitch);
        slot.With(art).Picture("slot-story", 4, 12);
        var side = slot.With(art).Picture("slot-side", 4, 12);
        var view = slot.Object.AddComponent<QuestSlot>();
        // The side picture lies at the same spot as the story picture, so the look can be switched
        // through this one object.
        view.m_SideLook = side.SceneObject;
        AddQuest(
            slot, view, 32, new Rect(664, 26, 224, 60), new Rect(664, 98, 224, 46), timerLead: "QuestModal:Slot:ReadyForFree");
        // Overlaps the skip button (108 to 152 against 98 to 144), so it starts inactive.
        view.m_SpendStarsButton = slot.CreamButton("New looks", new Rect(654, 108, 224, 44));
        view.m_SpendStarsButton.onTapped.Calls(view, v => v.OnSpendStarsTapped);
        (view.m_RiseOverSpendStars, view.m_SpendStarsButton.SceneObject.IsActive) = (26 * Pane.Unit, false);
        // Counts from the end of the children beside the time text. AddQuest must have run, and
        // another child added behind them would make this pick the wrong one.
        view.m_ConstructionLead = view.m_TimeLeftText.SceneObject.Parent!.Children[^2];
        view.m_RewardText = slot.Label("100", TextStyle.Number, new Rect(530, 46, 94, 80));
        return m_Bundle.Add("QuestSlot", slot.Object);
    }

    public SceneObject MakeNothing()
    {
        var slot = Make("NoQuestsSlot", Pitch);
        slot.With(art).Picture("slot-side", 4, 12);
        slot.With(art).Picture("nothing-to-do", 78, 80);
        var view = slot.Object.AddComponent<NoQuestsSlot>();
        (view.m_CanvasGroup, view.m_SlotBoundsRect) = (slot.Object.AddComponent<CanvasGroup>(), slot.Transform);
        view.m_MessageLabel = slot.Label(
            "All done!", TextStyle.Headline.Left, new Rect(178, 24, Width - 220, 108));
        return m_Bundle.Add("NoQuestsSlot", slot.Object);
    }

    public SceneObject MakeChain()
    {
        const float height = 228;
        var slot = Make("LTQuestSlot", height);
        var view = slot.Object.AddComponent<LTQuestSlot>();
        var normal = slot.Layer("Running");
        normal.With(art).Picture("slot-chain", 4, 12);
        // Fills the running layer and not the whole slot, so the CanvasGroup sits on this layer.
        // The small button ends at 610 + 98 = 708, and the skip button stands beside it from 722.
        AddQuest(normal, view, 22, new Rect(610, 40, 98, 80), new Rect(722, 40, 166, 80));
        Pane.Localize(
            normal.Label("The Big Picnic", TextStyle.Body with { Size = 16 }, new Rect(10, 166, 136, 46)), "LTQuestIntroModal:Title");
        // AddQuest has set m_RootTransform to the running layer. The whole slot replaces it here,
        // so this has to stay after that call.
        view.m_SlotBG_Normal = normal.Object;
        (view.m_RootTransform, view.m_TimerAnimRoot) = (slot.Transform, view.m_TimeLeftText.SceneObject.Parent!);
        view.m_ProgressBar = AddChainBar(normal, new Rect(178, 160, 470, 30), build);
        view.m_InfoPopup = normal.InfoBox(new Rect(250, 30, 560, 110));
        normal.RoundButton(Tone.Teal, "icon-info", Width - 46, 176, 22).onTapped.Calls(view, v => v.OnInfoButtonPressed);
        Pane.Localize(view.m_InfoPopup.m_text, "LTQuestSlot:Info");

        // The second look starts inactive; the view holds both layers, so one can take the place
        // of the other.
        var done = slot.Layer("Complete");
        done.With(art).Picture("slot-done", 4, 12);
        done.With(art).Picture("done-tick", 78, 80, 1.3f);
        view.m_ChainCompletedMsg = done.Label(
            "A lovely picnic!", TextStyle.Headline.Left, new Rect(178, 24, Width - 220, 108));
        (view.m_SlotBG_Complete, done.Object.IsActive) = (done.Object, false);
        return m_Bundle.Add("LTQuestSlot", slot.Object);
    }

    /// <summary>Counts the quests of a chain, and shows their rewards.</summary>
    public static LTQuestSlotProgressBar AddChainBar(Pane pane, Rect place, ContentBuild build)
    {
        const float size = 56;
        var (art, y) = (build.Art("progress"), place.Y + place.Height / 2);
        // The component sits on a part of its own, while bar, count and rewards are added to the
        // pane. Switching off the Chain part alone would leave them on screen.
        var bar = pane.Part("Chain", place).Object.AddComponent<LTQuestSlotProgressBar>();
        bar.m_BarFillSlider = pane.ProgressBar(Tone.Honey, place, 0);
        bar.m_ProgressCountText =
            pane.Label("Quest 1 of 3", TextStyle.Caption, new Rect(place.X + place.Width + 46, place.Y - 8, 148, place.Height + 16));
        // Centres the rewards on the bar: for a bar at 160 with height 30, y is 175 and the row
        // starts at 175 - 28 = 147.
        var rewards = pane.Part("Rewards", place with { Y = y - size / 2, Height = size });
        bar.m_BarRewardsRoot = rewards.Object;
        bar.m_BarRewardsStartPosMarker = rewards.Point("Start", 0, size / 2).Transform;
        bar.m_BarRewardsEndPosMarker = rewards.Point("End", place.Width, size / 2).Transform;

        var reward = rewards.Part("Reward", new Rect(0, 0, size, size));
        var icon = bar.m_BarRewardPrefab = reward.Object.AddComponent<LTQuestSlotProgressBarReward>();
        reward.With(art).Picture("gift-tile", size / 2, size / 2, 0.7f);
        icon.m_RewardIcon = reward.LatePicture(new Rect(8, 4, size - 16, size - 16));
        icon.m_Quantity = reward.Pill("500", size + 10, size - 22, size: 20);
        icon.m_CollectedCheckmark = reward.With(art).Picture("gift-tick", size - 4, 6, 0.8f).SceneObject;
        reward.AsButton().Clicked.Calls(icon, i => i.OnRewardIconTapped);
        return bar;
    }

    /// <summary>Badge in the upper left corner of a slot.</summary>
    public static SceneObject AddBadge(Pane slot)
    {
        var badge = slot.Part("Waits", new Rect(-3, 25, 36, 36));
        badge.Badge("!");
        return badge.Object;
    }

    private Pane Make(string name, float height)
    {
        var slot = Pane.Template(name, build.Kit, Width, height);
        // Pivot and anchors share the upper left corner, so a slot keeps its own size and is
        // placed from the top of the list.
        slot.Transform.Pivot = slot.Transform.AnchorMin = slot.Transform.AnchorMax = new Vector2(0, 1);
        return slot;
    }

    /// <summary>Adds the parts that all quest slots share.</summary>
    /// <param name="top">Upper edge of the name.</param>
    /// <param name="small">Place of the main button when there is a skip button beside it.</param>
    /// <param name="timerLead">Id of the text in front of the time left.</param>
    private void AddQuest(Pane slot, AQuestSlot view, float top, Rect small, Rect skip, string? timerLead = null)
    {
        // Centred by the height of the slot: 177 / 2 - 59 = 29.5 from the top for a quest, 228 / 2
        // - 59 = 55 for a chain.
        var icon = new Rect(18, slot.Size.Y / 2 - 59, 118, 112);
        view.m_RootTransform = slot.Transform;
        view.m_CanvasGroup = slot.Object.AddComponent<CanvasGroup>();
        view.m_QuestIcon = slot.LatePicture(icon);
        view.m_WaitingBadge = AddBadge(slot);
        AddWords(slot.Part("Words", new Rect(178, top, 336, 108)), view);
        // Lies over the bar: the words end at top + 108 and the bar takes their last 34, so its
        // middle is top + 91, the same as here (72 + 19).
        var count = new Rect(178, top + 72, 330, 38);
        view.m_ProgressText = slot.Label("3/10", TextStyle.On(Tone.Green, 24) with { Contour = Palette.Ink }, count);
        view.m_QuestCompleteParent = slot.With(art).Picture("done-tick", 508, top + 90).SceneObject;

        var timer = slot.Part("Time", new Rect(Width - 210, 6, 180, 32));
        view.m_TimeLeftText = timer.Pill("1h 20m", 160, 0, size: 20, timerLead);

        (view.m_ActionButtonLarge, view.m_ActionButtonLargeText) = AddButton(Tone.Teal, new Rect(644, top + 14, 244, 84));
        // The large and the small button call the same method. Their places overlap, so they are
        // alternatives and not a pair.
        view.m_ActionButtonLarge.onTapped.Calls(view, v => v.OnActionButtonPressed);
        (view.m_ActionButtonSmall, view.m_ActionButtonSmallText) = AddButton(Tone.Teal, small);
        view.m_ActionButtonSmall.onTapped.Calls(view, v => v.OnActionButtonPressed);
        (view.m_SkipButton, view.m_SkipButtonText) = AddButton(Tone.Honey, skip);
        view.m_SkipButton.onTapped.Calls(view, v => v.OnSkipButtonPressed);
        // Developers skip a quest by tapping its picture.
        view.m_CheatSkipButton = slot.Part("Cheat skip", icon).AsButton();
        view.m_CheatSkipButton.onTapped.Calls(view, v => v.OnCheatSkipButtonPressed);
        view.m_CheatSkipText = slot.Label("", TextStyle.Small, new Rect(178, 68, 330, 26));

        (ButtonAdv, Label) AddButton(Tone tone, Rect place)
        {
            // Teal gives the action button; another tone gives the cream skip button, whatever
            // colour it names.
            var button = tone == Tone.Teal ? slot.TealButton("Go", place) : slot.CreamButton("Skip", place);
            return (button, button.SceneObject.FindBelow<Label>(withInactive: true)!);
        }
    }

    /// <summary>Adds the name of the quest and its bar. Without a bar, the name has all the height.</summary>
    private static void AddWords(Pane words, AQuestSlot view)
    {
        const float bar = 34, gap = 4;
        var column = words.Object.AddComponent<ColumnLayout>();
        (column.ControlsWidth, column.ControlsHeight, column.Spacing) = (true, true, gap * Pane.Unit);
        var name = words.Label(
            "Set up the terrace", TextStyle.Headline.Left with { Size = 27 },
            new Rect(0, 0, words.Size.X, words.Size.Y - bar - gap));
        // Takes the height that the bar leaves: 108 - 34 - 4 = 70.
        name.SceneObject.AddComponent<LayoutInputs>().Flexible = Vector2.One;
        view.m_QuestName = name;
        view.m_ProgressFill = words.ProgressBar(Tone.Green, new Rect(0, 0, 330, bar), 0);
        // The rects are in pane units, while layout inputs need the factor Pane.Unit.
        view.m_ProgressFill.SceneObject.AddComponent<LayoutInputs>().Preferred = new Vector2(330, bar) * Pane.Unit;
    }
}
