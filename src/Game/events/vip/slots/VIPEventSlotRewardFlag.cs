using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A VIP level in the slot of its event: what it pays, or a flag when the player has had that.</summary>
public sealed class VIPEventSlotRewardFlag : Component
{
    /// <summary>Has a picture and a label below it.</summary>
    [Authored] internal SceneObject? m_Reward;
    [Authored] internal SceneObject? m_Flag;

    private int m_LevelId;

    public void Populate(int levelId)
    {
        m_LevelId = levelId;
        LoadReward();
    }

    public void LoadReward()
    {
        VIPRewardView.Show(m_Reward, m_LevelId);
        GameObjectUtils.LazySetActive(m_Flag, VIPUtils.CollectedRewardForLevel(m_LevelId));
    }
}
