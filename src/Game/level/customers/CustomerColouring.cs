using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Gives each guest of a shift the colours that follow those of the previous guest of the same type.</summary>
public sealed class CustomerColouring : Component
{
    [Authored] internal SkeletonAnimation m_Figure = null!;

    /// <summary>Skins that are used in rotation.</summary>
    [Authored] internal string[] m_Skins = [];

    protected override void Enabled()
    {
        var shared = GameState.Of<Shared>();
        var shift = LevelConfigController.Instance.CurrentStartResponse;
        if (shared.Shift != shift)
            shared.Previous.Clear();
        shared.Shift = shift;
        var skin = m_Figure.Data is { } figure && shared.Previous.TryGetValue(figure, out var previous)
            ? (previous + 1) % m_Skins.Length
            : 0;
        SkeletonUtils.SetSkin(m_Figure, m_Skins[skin]);
        // Copies that are made in advance are no guests.
        if (m_Figure.Data is not null && Contexts.sharedInstance.game.isLevelStarted)
            shared.Previous[m_Figure.Data] = skin;
    }

    private sealed class Shared
    {
        public LevelStartResponse? Shift { get; set; }

        /// <summary>Skin indexes of the previous guests.</summary>
        public Dictionary<SkeletonData, int> Previous { get; } = [];
    }
}
