/*
 * Builds two independent sections on one page. The first gives a TestOutro its inputs, star choice
 * and status text, and two buttons call it. The second puts a BoostIntroSequencer and a
 * TestBoostIntroSequencer on one place, links them, and fills the sequence from the list of
 * effects, with a prefab from MakeBoost for each.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Opens the result screens of a level without playing it, and shows boosts that the player does not own.
/// </summary>
internal sealed class TestOutroScene() : ToolScene("TestOutro", "Outro")
{
    public override void Add(ToolPage page, ContentBuild build)
    {
        page.Caption("A level that counts as played");
        var outro = page.ToolScreen.SceneObject.AddComponent<TestOutro>();
        outro.m_Venue = page.Input("Venue", 150, InputContent.Integer, limit: 6);
        outro.m_Chapter = page.Input("Chapter", 150, InputContent.Integer, limit: 6);
        outro.m_Level = page.Input("Level", 150, InputContent.Integer, limit: 6);
        outro.m_Stars = page.Dropdown("Stars", 150, "1", "2", "3");
        page.Button("Show the outro").Clicked.Calls(outro, static o => o.ShowOutro);
        page.Button("In the next level (idle)", 380).Clicked.Calls(outro, static o => o.ShowOutroInNextLevel);
        outro.m_Status = page.Text("", page.Width);

        page.Caption("Boosts before a level");
        var place = page.Place("Boosts", page.Width, 120);
        var sequencer = place.Object.AddComponent<BoostIntroSequencer>();
        sequencer.m_MaxDelay = 1;
        var boosts = place.Object.AddComponent<TestBoostIntroSequencer>();
        boosts.m_Sequencer = sequencer;
        // These have to be set before the sequence below, which reads their types at once while it
        // is built.
        boosts.m_BoostEffects =
        [
            new() { type = BoostEffect.Type.PimsyPathSpeedPercentModifier, value = 50 },
            new() { type = BoostEffect.Type.AlwaysColorMatch, value = 1 },
        ];
        // Icons and effects are paired by index: the shoe goes with the path speed and the heart
        // with the colour match. A further icon without a further effect makes the index fail. The
        // prefabs stand at x 60 and 150.
        sequencer.m_Sequence =
        [
            .. new[] { "icon-shoe", "icon-heart" }.Select((icon, i) => new BoostIntroSequencer.BoostEffectLink
            {
                hasEffect = true, effectType = boosts.m_BoostEffects[i].type, delaySeconds = 0.6f,
                spawnPrefab = MakeBoost(build, icon, 60 + 90 * i),
            }),
        ];
        page.Button("Let boosts come in", 320).Clicked.Calls(boosts, static b => b.StartSequence);
    }

    private static SceneObject MakeBoost(ContentBuild build, string icon, float x)
    {
        // The icon is part of the name, so the two templates get different names in the bundle.
        var template = Pane.Template($"workshop_boost_{icon}", build.Kit, 80, 80);
        // Converts x from pane pixels to world units. The position is stored on the template
        // itself, so it comes along with the prefab.
        template.Object.Transform.LocalPosition = new(x * Pane.Unit, 0, 0);
        template.Picture(icon, 40, 40, 2);
        return build.Bundle(WorkshopPanels.Bundle).Add(template.Object.Name, template.Object);
    }
}
