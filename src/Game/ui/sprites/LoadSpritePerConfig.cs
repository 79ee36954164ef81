using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Selects a picture by time of day or chapter. The first matching entry is used.</summary>
public sealed class LoadSpritePerConfig : Component
{
    [Authored] internal SpriteRenderer m_SpriteRenderer;
    [Authored] internal LoadSpriteConfig[] m_LoadSpriteConfigs = [];

    /// <summary>Used when no entry matches.</summary>
    [Authored] internal AssetPath m_DefaultSpritePath;

    public enum LoadSpriteConfigType
    {
        TimeOfDay,
        Chapter,
    }

    protected override void Started() => LoadAsPerConfig();

    private void LoadAsPerConfig()
    {
        foreach (var config in m_LoadSpriteConfigs.Where(static config => config.Applies))
        {
            GameObjectUtils.LazySetActive(config.enableGameObjects, true);
            GameObjectUtils.LazySetActive(config.disableGameObjects, false);
            if (config.spritePath.IsValid)
                Load(config.spritePath, config.offset);
            // Chapters may have no picture.
            if (config.spritePath.IsValid || config.Type == LoadSpriteConfigType.Chapter)
                return;
        }
        if (m_DefaultSpritePath.IsValid)
            Load(m_DefaultSpritePath, default);
    }

    /// <summary>Clears the picture when it cannot be loaded.</summary>
    private void Load(AssetPath path, Vector3 offset) =>
        DLCController.Instance.AssetLoader.LoadAsync<Sprite>(path, (_, sprite) =>
        {
            if (this == null)
                return;
            m_SpriteRenderer.Sprite = sprite;
            m_SpriteRenderer.Transform.Position += offset;
        });

    public sealed class LoadSpriteConfig
    {
        public LoadSpriteConfigType Type;

        /// <summary>Chapter id; for the time of day, 1 is day and 0 is night.</summary>
        public int id;

        public AssetPath spritePath;

        /// <summary>World units.</summary>
        public Vector3 offset;

        public SceneObject?[] enableGameObjects = [];
        public SceneObject?[] disableGameObjects = [];

        internal bool Applies => id == (Type == LoadSpriteConfigType.Chapter
            ? LevelSelectionController.Instance.GetSelectedChapterId()
            : Runtime.Clock.LocalDate.Hour is >= 6 and <= 18 ? 1 : 0);
    }
}
