using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Bonus for doing well in several events in a row.</summary>
public sealed class StreakBonusReward : Component
{
    /// <summary>Images for one event, two events and so on.</summary>
    [Authored] internal SceneObject[] m_StreakImages = [];

    [Authored] internal Label m_StreakPercentLabel;

    protected override void Started()
    {
        var instance = (LevelConfigController.Instance.CurrentInitResponse?.Request as LevelInitRequest)?.LTEventInstance;
        var streak = instance?.GetCurrentBonusStreakNumber() ?? 0;
        SceneObject.IsActive = streak > 0;
        foreach (var (i, image) in m_StreakImages.Index())
            image.IsActive = i + 1 == streak;
        var percent = NIPProjectPointUtils.GetStreakMultiplier(instance, streak) * 100;
        m_StreakPercentLabel.Localize("Outro:StreakBonusPercent", [StringUtils.FormatPercent(percent)]);
    }
}
