using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>VIP level in the event's slot: its reward, or a flag once that is collected.</summary>
public sealed class VIPEventSlotRewardFlag : Component
{
    /// <summary>Parent of a picture and a label.</summary>
    [Authored] internal SceneObject m_Reward;
    [Authored] internal SceneObject m_Flag;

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
