using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Windows opened by the server: messages, quizzes and surveys.</summary>
internal sealed class ModalsContent() : FeatureContent("modals")
{
    public override void Add(ContentBuild build)
    {
        new MessageScene(build).Add();
        new SurveyScene(build).Add();
        build.AssetSets.Add("AnnouncementAssetRequirements", ScenePaths.kGenericSystemModal.bundle!, "bundle_story");
        build.AssetSets.Add("SurveyAssetRequirements", ScenePaths.kSurveyModal.bundle!, "bundle_icons");
    }

    public override void ReadAsServer(DictParser tables) => tables
        .GetChildDictParser("server", typeof(Configuration))
        .GetParsedObjects("systemModals", modal =>
        {
            var terms = modal.GetChildDictParser("server", typeof(Configuration));
            return (SystemModal.Parse(modal), terms.GetOptParsedObject("after", LevelPath.Parse),
                terms.GetOptBool("forReturning", false), terms.GetOptInt("rewardId", 0), terms.GetOptInt("days", 0));
        });

    /// <summary>Adds the window shared by both scenes. It drops in from above.</summary>
    public static Pane AddPanel(Pane screen, float width, float height, out FallingPanel motion)
    {
        var behind = screen.Layer("Behind");
        var fade = behind.Dim(0.75f);
        var panel = screen.Middle("Panel", width, height);
        panel.Fill("panel");
        motion = screen.Object.AddComponent<FallingPanel>();
        (motion.m_Fade, motion.m_ModalGroup) = (fade, panel.Object.AddComponent<CanvasGroup>());
        motion.m_IntroTime = 0.4f;
        // Players click on what is behind it soon after they have closed it.
        (motion.m_OutroTime, motion.m_OutroEase) = (0.25f, Ease.InSine);
        return panel;
    }
}
