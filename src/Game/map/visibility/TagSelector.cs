using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows things at certain times of the year. It decides when the town comes up.</summary>
public sealed class TagSelector : Component
{
    [Authored] internal ChildTags[] childParams = [];

    /// <param name="tagString">Ids, separated by commas. Without any that is limited in time they always are.</param>
    public static bool AreTagsActive(string tagString)
    {
        if (string.IsNullOrEmpty(tagString) || StaticConfigController.Instance.Config is not { } config)
            return true;
        var tags = config.GetTags(tagString.Split(','));
        return !TagUtils.AreTagsTimeLimited(tags)
            || TagUtils.AreAnyTagsActive(tags, MapSceneManager.Instance.LatchedServerTime);
    }

    protected override void Started()
    {
        foreach (var child in childParams)
            GameObjectUtils.LazySetActive(child.obj, AreTagsActive(child.tags) != child.enableIfNotActive);
    }

    public sealed class ChildTags
    {
        public SceneObject? obj;
        public string tags = "";

        /// <summary>The other way round.</summary>
        public bool enableIfNotActive;
    }
}
