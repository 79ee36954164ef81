/*
 * Builds the hidden layer in which a guest celebrates a new level, and hands its parts to one
 * NewCharacterLibraryLevelUpFlourish. Add lays out the stage, then drafts one clip that pops the
 * parts in one after another, so every part must exist before the clip is drafted. The caller gets
 * the inactive layer and keeps it for showing later.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>A guest dances in front of everything after reaching a new level.</summary>
internal sealed class LevelUpFlourishPane(LibraryParts parts)
{
    public SceneObject Add(Pane screen)
    {
        var all = screen.Layer("Level reached");
        all.Dim(0.96f);
        var stage = all.Middle("Stage", 1600, 1000);
        // Far larger than the stage of 1600 by 1000, so that a tap beside it on a wide screen
        // counts too.
        var anywhere = stage.Middle("Anywhere", 4000, 2000);
        var flourish = stage.Object.AddComponent<NewCharacterLibraryLevelUpFlourish>();
        var glow = stage.Glow(800, 420);
        var figure = stage.Point("Guest", 800, 800, 2);
        flourish.m_LevelUpCharacterParent = figure.Object;
        stage.Layer($"Sky of {screen.Object.Name}").ConfettiRain(parts.Bundle).IsActive = true;
        var title = stage.Part("Title", new Rect(520, 70, 560, 80));
        Pane.Localize(title.Ribbon("New level!", top: 0), "CharacterLibrary:NewLevel");
        flourish.m_NewLevelText = parts.Level(stage, 1090, 300, 2);
        // Three corners hold rewards. The fourth, at the upper right, belongs to the level at
        // 1090, 300.
        flourish.m_Rewards = [AddReward(stage, 300, 180), AddReward(stage, 300, 500), AddReward(stage, 1040, 500)];
        flourish.m_NewLookText = stage.Label(
            "New in the catalog: Diner of sand", TextStyle.On(Tone.Grape, 32) with { Contour = Palette.Ink },
            new Rect(200, 808, 1200, 44));
        flourish.m_NewLookIcon = stage.LatePicture(new Rect(755, 780, 90, 90));
        var thanks = stage.GreenButton("Thank you!", new Rect(640, 860, 320, 84));
        thanks.SceneObject.Name = "Thanks";
        Pane.Localize(thanks, "CharacterLibrary:Thanks");
        thanks.Clicked.Calls(flourish, f => f.OnDismissButtonPressed);
        anywhere.AsButton().Clicked.Calls(flourish, f => f.OnDismissButtonPressed);
        all.BackKey().Calls(flourish, f => f.OnDismissButtonPressed);
        flourish.m_Animator = stage.Object.AddComponent<Animator>();
        // The label's parent is the heart, so heart and number grow together.
        var badge = flourish.m_NewLevelText.SceneObject.Parent!;
        var clip = new ClipDraft(stage.Object);
        // Rewards stay at 0 until 400, overshoot to 1.15 at 560 and settle at 1 by 680, after the
        // guest has arrived at 340.
        foreach (var reward in flourish.m_Rewards)
            clip.Scale(reward.SceneObject, (0, 0), (400, 0), (560, 1.15f), (680, 1));
        // The screen's name keeps the clips of different screens apart in the bundle. Each last
        // key repeats the scale at which the part was placed: 2 for guest and heart, 1 for the
        // others.
        flourish.m_Animator.Data = parts.Bundle.Add($"level_up_clips_{screen.Object.Name}", new AnimatorData().AddState(
            "level_up_flourish", clip
                .Scale(glow.Object, (0, 0.3f), (260, 1.1f), (400, 1))
                .Scale(figure.Object, (0, 0.2f), (220, 2.15f), (340, 2))
                .Scale(badge, (0, 0), (300, 0), (460, 2.6f), (600, 2))
                .Scale(title.Object, (0, 0), (160, 0), (320, 1.1f), (420, 1))
                .Scale(thanks.SceneObject, (0, 0), (500, 0), (640, 1.08f), (720, 1))
                // A double click on the treat must not end this unseen.
                .Scale(anywhere.Object, (0, 0), (700, 0), (701, 1)).Finish()));
        all.Object.IsActive = false;
        return all.Object;
    }

    /// <summary>
    /// The position is part of the name, as in "Reward 300 180", so that the three rewards on one
    /// stage have different names.
    /// </summary>
    private static ItemDisplay AddReward(Pane stage, float x, float y)
    {
        const float width = 260;
        var reward = stage.Part($"Reward {x} {y}", new Rect(x, y, width, 300));
        var display = reward.Object.AddComponent<ItemDisplay>();
        display.m_AssetInfoTag = "large";
        display.m_ItemIcon = reward.Part("Icon", new Rect(55, 0, 150, 150)).Object.AddComponent<Image>();
        (display.m_ItemIcon.KeepsAspect, display.m_ItemIcon.TakesRays) = (true, false);
        display.m_QuantityLabel = reward.Label(
            "3", TextStyle.TitleOn(Tone.Grape, 54) with { Contour = Palette.Ink, ContourWidth = 5 },
            new Rect(0, 122, width, 62));
        display.m_NameLabel = reward.Label(
            "Pearls", TextStyle.On(Tone.Grape, 32) with { Contour = Palette.Ink }, new Rect(0, 182, width, 42));
        display.m_EffectLabel = reward.Label(
            "Nell walks much faster.", TextStyle.On(Tone.Grape, 24) with { Contour = Palette.Ink },
            new Rect(0, 224, width, 84));
        return display;
    }
}
