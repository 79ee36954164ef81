/*
 * Animates a change of quantity on one entity while listening to the quantity of another, which
 * may be the same. Setup registers the listener and TearDown removes it. Each quantity passes
 * through UpdateQuantity, which sets the sprites, informs the optional additional view, and then
 * either plays the animation at once or leaves it to a delay counted down in Frame. The last
 * amount animated, m_Shown, decides whether a new amount is an increase, a decrease or a repeat.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays an animation when the quantity of a supply changes, and shows which supply it is.</summary>
public sealed class QuantityAnimationView : AComponentView<QuantityComponent>, IQuantityListener
{
    private const int NotShown = -1;

    private static readonly Vector2 s_LargestSprite = new(1.5f, 1.4f);

    /// <summary>Delay in seconds before an increase is shown. Decreases are shown at once.</summary>
    [Authored] internal float m_IncreaseAnimationDelay;

    /// <summary>Indexed by the new quantity. The last entry applies to all higher ones.</summary>
    [Authored] internal string[] m_IncreaseAnimationNames = [];
    [Authored] internal string[] m_DecreaseAnimationNames = [];
    [Authored] internal SpriteRenderer[] m_Sprites = [];
    [Authored] internal Vector2 m_SpritePivotRatio = new(0.5f, 0.2f);

    /// <summary>Object with the quantity; null for the component's own object.</summary>
    [Authored] internal SceneObject? m_ParentQuantityObject;
    [Authored] internal bool m_ResizeSupplySpritesToFit;

    /// <summary>Additional view for increases.</summary>
    [Authored] internal QuantityAnimationView? m_IncreaseObject;

    /// <summary>
    /// Last amount animated, not last received: during a delay it still holds the old one. Starting
    /// at -1 makes a first amount of 0 count as an increase.
    /// </summary>
    private int m_Shown = NotShown;
    private int m_NextAmount = NotShown;
    private float m_IncreaseAnimationDelayRemaining;
    private bool m_IncreaseAnimationDelayActive;
    private Sprite? m_SourceSupplySprite;
    private Vector2[]? m_SpriteOriginalPositions;

    public override void Setup()
    {
        // A second run would register the listener twice.
        if (!IsEnabled || HasSetup)
            return;
        (m_IncreaseAnimationDelayActive, m_NextAmount, HasChildren) = (false, NotShown, false);
        // This view does not set the component.
        m_ReplaceComponentDuringSetupEnabled = false;
        // The listener goes on the entity of the quantity object, while animations play on this
        // view's own Entity.
        GameEntityLink.LinkEntity(GetQuantityObject()).AddQuantityListener(this);
        base.Setup();
    }

    public override void TearDown()
    {
        if (GameEntityLink.GetLinkedEntity(GetQuantityObject()) is { isEnabled: true, hasQuantityListener: true } owner)
            owner.RemoveQuantityListener(this);
        // After the next setup the first amount is animated again, even if it equals the last one
        // shown here.
        m_Shown = NotShown;
        base.TearDown();
    }

    public void OnQuantity(GameEntity entity, int amount) => UpdateQuantity(GetSupplySprite(entity), amount);

    public SceneObject GetQuantityObject() => m_ParentQuantityObject == null ? SceneObject : m_ParentQuantityObject;

    public void UpdateQuantity(Sprite? sourceSupplySprite, int newAmount)
    {
        m_SourceSupplySprite = sourceSupplySprite;
        SetSupplySprites();
        // Must come before PlayAnimation, which changes the m_Shown that the test for an increase
        // relies on.
        TryUpdateIncreaseObject(newAmount);
        // With a delay of 0.5 and 2 shown, a new amount of 3 waits half a second, while 1 or 2
        // goes straight to PlayAnimation. A further increase during the wait replaces the amount
        // and restarts the delay.
        if (m_IncreaseAnimationDelay <= 0 || newAmount <= m_Shown)
        {
            PlayAnimation(newAmount);
            return;
        }
        (m_IncreaseAnimationDelayRemaining, m_IncreaseAnimationDelayActive, m_NextAmount) =
            (m_IncreaseAnimationDelay, true, newAmount);
    }

    public void PlayAnimation(int newAmount)
    {
        // Repeats are dropped here, so the same amount may arrive from both Started and the
        // listener without playing twice.
        if (newAmount < 0 || newAmount == m_Shown)
            return;
        var names = newAmount > m_Shown ? m_IncreaseAnimationNames : m_DecreaseAnimationNames;
        // Leaves m_Shown as it was, so later amounts are still compared with the last one
        // animated.
        if (names.Length == 0)
            return;
        m_Shown = newAmount;
        EntityAnimatorUtils.SetAnimationLoop(Entity, false);
        // With three names, amounts 0, 1 and 2 use their own entry and 5 uses index 2.
        EntityAnimatorUtils.Animate(Entity, names[Math.Min(newAmount, names.Length - 1)]);
    }

    public void SetSupplySprites()
    {
        foreach (var renderer in m_Sprites)
        {
            renderer.Sprite = m_SourceSupplySprite;
            if (m_ResizeSupplySpritesToFit)
                SpriteUtils.FitSize(renderer, s_LargestSprite.X, s_LargestSprite.Y);
        }
        // Follows the loop so that it works on the new sprites at their final size. The array is
        // passed by reference and kept in a field between calls.
        if (CookingUtils.IsInCookingLevel())
            SpriteUtils.CompensateForEachPivotPoint(ref m_SpriteOriginalPositions, m_SpritePivotRatio, m_Sprites);
    }

    public void TryUpdateIncreaseObject(int newAmount)
    {
        // An amount of 0 is not passed on, although it counts as an increase when nothing has been
        // shown yet.
        if (m_IncreaseObject != null && newAmount > 0 && newAmount > m_Shown)
            m_IncreaseObject.UpdateQuantity(m_SourceSupplySprite, newAmount);
    }

    public void UpdateIncreaseAnimationDelay(float deltaTime)
    {
        if (!m_IncreaseAnimationDelayActive)
            return;
        m_IncreaseAnimationDelayRemaining -= deltaTime;
        if (m_IncreaseAnimationDelayRemaining > 0)
            return;
        m_IncreaseAnimationDelayActive = false;
        PlayAnimation(m_NextAmount);
    }

    protected override void Started()
    {
        base.Started();
        // Shows a quantity that was set before the listener was added and so was not reported to
        // it.
        if (GameEntityLink.GetLinkedEntity(GetQuantityObject()) is { hasQuantity: true } owner)
            OnQuantity(owner, owner.quantity.amount);
    }

    protected override void Frame() => UpdateIncreaseAnimationDelay(Runtime.Clock.FrameTime);

    private static Sprite? GetSupplySprite(GameEntity entity)
    {
        // A station stands for a supply only if it has exactly one recipe; with none or several
        // the sprite is null.
        var id = entity is { hasSupply: true, supply.config: { } supply } ? supply.id
            : entity is { hasSupplyStation: true, hasStationConfig: true, stationConfig.config.recipes: [var only] }
                ? only.supplyId
                : SupplyUtils.kNotASupply;
        return id == SupplyUtils.kNotASupply
            ? null
            : PlayerDataController.Instance.GetSupplySprite(id, level: -1);
    }
}
