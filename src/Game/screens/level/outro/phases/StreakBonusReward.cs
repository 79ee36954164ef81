using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What the player gets on top for events in which he has done well, one after the other.</summary>
public sealed class StreakBonusReward : Component
{
    /// <summary>For one event, for two …</summary>
    [Authored] internal SceneObject[] m_StreakImages = [];

    [Authored] internal Label? m_StreakPercentLabel;

    protected override void Started()
    {
        var instance = (LevelConfigController.Instance.CurrentInitResponse?.Request as LevelInitRequest)?.LTEventInstance;
        var streak = instance?.GetCurrentBonusStreakNumber() ?? 0;
        SceneObject.IsActive = streak > 0;
        foreach (var (i, image) in m_StreakImages.Index())
            image.IsActive = i + 1 == streak;
        var percent = NIPProjectPointUtils.GetStreakMultiplier(instance, streak) * 100;
        if (m_StreakPercentLabel != null)
            m_StreakPercentLabel.Text = StringManager.Instance.GetString(
                "Outro:StreakBonusPercent", [percent.ToString("0.##", CultureInfo.InvariantCulture) + "%"]);
    }
}
