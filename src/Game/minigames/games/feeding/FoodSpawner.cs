using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Drops food, and sometimes a bomb.</summary>
public sealed class FoodSpawner : Component, IMiniGameParamsReceiver
{
    /// <summary>Maximum horizontal distance from the centre.</summary>
    private const float Reach = 8;

    /// <summary>Number of bombs that may follow each other.</summary>
    private const int MostBombs = 2;

    /// <summary>
    /// Bombs fall at most this far beside the last one, until this number of other items has followed. The rest of the
    /// water stays free for the fish.
    /// </summary>
    private const float NearLastBomb = 1.5f;
    private const int ItemsApart = 3;

    /// <summary>Value of the bomb probability that means "always".</summary>
    private const float HighestProbability = 10;

    [Authored] internal SceneObject m_FoodPrefab = null!;
    [Authored] internal SceneObject m_BombPrefab = null!;

    private readonly PrefabPool m_FoodPool = new(), m_BombPool = new();
    private float m_BombProbability;

    /// <summary>Seconds between drops; the maximum is exclusive.</summary>
    private int m_MinTimeInterval, m_MaxTimeInterval;
    private float m_CurrentInterval, m_T;
    private bool m_ParamsSet;

    /// <summary>Number of items that are certainly food, so that players see what to catch.</summary>
    private int m_FirstFoodLeft = 2;

    /// <summary>Number of bombs since the last food, and of food since the last bomb.</summary>
    private int m_Bombs, m_Food = ItemsApart;

    /// <summary>Horizontal distance of the last bomb from the centre.</summary>
    private float m_LastBomb;
    private AudioEventInstance? m_FishDrop;

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is not null)
        {
            m_BombProbability = paramsHelper.GetIntParameter(ParameterName.Bombprobability);
            m_MinTimeInterval = paramsHelper.GetIntParameter(ParameterName.Bombmininterval);
            m_MaxTimeInterval = paramsHelper.GetIntParameter(ParameterName.Bombmaxinterval);
        }
        m_ParamsSet = true;
    }

    public void DespawnFood(FoodObject item) => m_FoodPool.Put(item.SceneObject);

    public void DespawnBomb(FoodObject item) => m_BombPool.Put(item.SceneObject);

    protected override void Started()
    {
        const int capacity = 20;
        (m_FoodPool.Prefab, m_BombPool.Prefab) = (m_FoodPrefab, m_BombPrefab);
        m_FoodPool.Pool.SetCapacity(0, capacity);
        m_BombPool.Pool.SetCapacity(0, capacity);
        m_CurrentInterval = DrawInterval();
    }

    protected override void Frame()
    {
        if (!m_ParamsSet || !MiniGameplayManager.IsPlaying)
            return;
        m_T += Runtime.Clock.FrameTime;
        if (m_T < m_CurrentInterval)
            return;
        Drop();
        (m_CurrentInterval, m_T) = (DrawInterval(), 0);
    }

    private int DrawInterval() => m_MaxTimeInterval > m_MinTimeInterval
        ? Runtime.Random.Range(m_MinTimeInterval, m_MaxTimeInterval)
        : m_MinTimeInterval;

    private void Drop()
    {
        var isBomb = Runtime.Random.Range(0f, HighestProbability) <= m_BombProbability
            && m_FirstFoodLeft <= 0 && m_Bombs < MostBombs;
        m_FirstFoodLeft--;
        var way = Runtime.Random.Range(-Reach, Reach);
        if (isBomb)
        {
            if (m_Food < ItemsApart)
                way = Math.Clamp(m_LastBomb + way / Reach * NearLastBomb, -Reach, Reach);
            m_LastBomb = way;
        }
        (m_Bombs, m_Food) = isBomb ? (m_Bombs + 1, 0) : (0, m_Food + 1);
        var place = Transform.Position;
        var made = (isBomb ? m_BombPool : m_FoodPool).Get(new Vector3(place.X + way, place.Y, 0))!;
        made.GetComponent<FoodObject>()!.RegisterDespawn(isBomb ? DespawnBomb : DespawnFood);
        if (m_FishDrop is null)
            m_FishDrop = AudioManager.Instance.PlaySound("event:/sfx/minigames/Fish_drop");
        else
            m_FishDrop.Start();
    }
}
