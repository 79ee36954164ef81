/*
 * Shows how a card reacts to its scene being on top, covered or active, and adds two mute toggles
 * and a bell that sounds when it appears. Add wires the components and AddMute makes a toggle.
 * AddCurtain builds the scene that the button pushes, which is what covers this one.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class SceneSample() : WidgetSample("Scenes and sounds")
{
    /// <summary>
    /// Used both to add the scene and in the path that pushes it, so the two cannot drift apart.
    /// </summary>
    private const string Curtain = "GalleryCurtain";

    public override void Add(Pane card, ContentBuild build)
    {
        AddCurtain(build);
        var way = card.Object.AddComponent<DLCScenePusher>();
        way.m_LoadButton = card.TealButton("A curtain", new Rect(24, 54, 156, 56));
        way.m_SceneToPush = $"bundle_gallery:{Curtain}";

        // They show that this scene is on top, and that it has been covered.
        card.Object.AddComponent<TopSceneActivator>().m_AffectedGameObjects =
            [card.Picture("icon-smile", 220, 82).SceneObject];
        var covered = card.Picture("icon-check", 270, 82).SceneObject;
        // Starts hidden, and losing the focus shows it. Gaining the focus does nothing, so the
        // check stays as a sign that the scene was once covered.
        covered.IsActive = false;
        var focus = card.Object.AddComponent<SceneFocusedEnabler>();
        focus.m_EnableDisableTargets = [covered];
        (focus.m_FocusGainedAction, focus.m_FocusLostAction) =
            (SceneFocusedEnabler.Action.DoNothing, SceneFocusedEnabler.Action.EnableTargets);
        var tint = card.Object.AddComponent<GalleryTint>();
        (tint.m_Image, tint.m_Colour) = (card.Picture("icon-clock", 320, 82), Palette.Coral);
        card.Object.AddComponent<SceneActivatedApplier>().m_Applier = tint;

        AddMute("Effects", 24, AudioMuteToggle.AudioType.SoundEffects);
        AddMute("Music", 192, AudioMuteToggle.AudioType.Music);

        // Heard each time that it comes.
        var bell = card.Picture("icon-bell", 250, 228, 1.4f).SceneObject;
        // Plays on being enabled, so whatever switches the bell on also rings it.
        var sound = bell.AddComponent<AudioEventPlayer>();
        (sound.m_AudioEventName, sound.PlayEvents) =
            ("event:/sfx/general_ui/coin_fly1", [AudioEventPlayer.GameEventTrigger.ObjectEnable]);
        // The activator sits on the mark of the tick, not on the tick itself, so the bell follows
        // the mark as it comes and goes. The tick must have a mark, or this fails.
        card.Tick("Bell", new Rect(24, 200, 156, 56)).Mark!
            .AddComponent<OnEnabledDisabledActivator>().m_RootsToAffect = [bell];
        // Hidden until the mark appears.
        bell.IsActive = false;

        void AddMute(string name, float x, AudioMuteToggle.AudioType type)
        {
            var toggle = card.Tick(name, new Rect(x, 130, 156, 56));
            var mute = toggle.SceneObject.AddComponent<AudioMuteToggle>();
            (mute.m_MuteToggle, mute.m_AudioTypeToToggle) = (toggle, type);
        }
    }

    /// <summary>What lies behind it is not even drawn.</summary>
    private static void AddCurtain(ContentBuild build)
    {
        var screen = Pane.Screen(Curtain, build.Kit);
        screen.Fill("backdrop");
        // This name must match the scene that holds the gallery's cards, or that scene stays drawn
        // behind the curtain.
        screen.Object.AddComponent<DeactivateScenesRootGameObjects>().m_ScenesToDisable = ["GalleryWidgets"];
        var back = screen.Middle("Page", 400, 100).TealButton("Open the curtain", new Rect(0, 0, 400, 100));
        var close = back.SceneObject.AddComponent<CancelButton>();
        // Button and back key share one component, so both leave the curtain in the same way.
        screen.BackKey().Calls(close, c => c.OnExit);
        build.Bundle("bundle_gallery").AddScene(Curtain, screen.Object);
    }
}
