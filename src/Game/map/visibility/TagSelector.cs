using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows objects at certain times of the year, determined when the town is loaded.</summary>
public sealed class TagSelector : Component
{
    [Authored] internal ChildTags[] childParams = [];

    /// <param name="tagString">Comma-separated ids. If none of them is limited in time, they always count as
    /// active.</param>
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

        /// <summary>Inverts the condition.</summary>
        public bool enableIfNotActive;
    }
}
