/*
 * Turns the stored percentage into what the player sees. UpdateView is the main path: it converts
 * the percentage to a share from 0 to 1, then sets the anger flag, the meter's fill, the guests'
 * faces and the pulse from that share. CalmDown changes flag and faces alone, so the next
 * UpdateView overrides it. The remaining public methods play single effects when happiness rises
 * or runs out.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Display of happiness: the meter and the guests' faces.</summary>
public static partial class EntityHappinessUtils
{
    /// <summary>Thresholds as shares of a full meter.</summary>
    public const float kAngryFill = 0.3f;
    public const float kPulseFill = 0.5f;

    public static readonly ShaderValue kFillProperty = "_VerticalFillPercent";

    private const string AngryBlend = "blendAngry";
    private const int AngryTrack = 1;
    private const string CalmTrigger = "normal";
    private const string PulseTrigger = "start_pulse";

    public static void UpdateView(GameEntity meter, GameEntity? owner, GameContext context)
    {
        if (owner is null || meter is not { hasHappiness: true, hasHappinessDegrade: true })
            return;
        // Happiness may exceed 100 percent, so 120 is shown as a full meter.
        var fill = Math.Clamp(meter.happiness.currentPercent / 100, 0, 1);
        // The threshold is included: at exactly 30 percent the party is angry.
        owner.isAngry = fill <= kAngryFill;
        UpdateHappinessTick(meter, fill);
        BlendAnimation(owner, fill, context);
        UpdatePulseAnimator(meter, owner, fill, context);
    }

    /// <summary>Lets the guests look content, however long they have waited.</summary>
    public static void CalmDown(GameEntity owner, GameContext context)
    {
        owner.isAngry = false;
        BlendAnimation(owner, 1, context);
    }

    public static void PlayHappinessIncreaseAnim(GameEntity meter, GameContext context)
    {
        if (GameNodeUtils.GetParent(meter, context) is not { } parent)
            return;
        // Without a marked location the effect plays at the meter's parent.
        var place = GameNodeUtils.FindFirst(
            parent, context, entity => GameEntityTagUtils.HasTag(entity, GameEntityTag.HappinessIncreaseAnimLocation));
        CustomerUtils.TryPlayFlashAnimAt(place ?? parent, "hearts_gain_anim");
    }

    public static void PlayHappinessDepletedAnim(GameEntity customer, GameContext context) =>
        CustomerUtils.TryPlayFlashAnimAt(
            CustomerStationUtils.FindInStation(customer, context, CustomerUtils.IsCustomerHappinessMeterLocation),
            "hearts_lose_anim");

    private static void UpdateHappinessTick(GameEntity meter, float fill)
    {
        // A hidden meter is not drawn, but faces and anger still follow its value.
        if (meter is { happiness.isVisible: true, hasHappinessFill: true } && meter.happinessFill.renderer != null)
            meter.happinessFill.renderer.OwnMaterial.Set(kFillProperty, fill);
    }

    private static void BlendAnimation(GameEntity owner, float fill, GameContext context)
    {
        var members = ListPool<GameEntity>.SharedInstance.Take();
        GameNodeUtils.Find(owner, context, CustomerUtils.HasSkeletalAnim, members);
        foreach (var member in members)
        {
            // The angry animation lies on a track of its own, with a weight opposite to the fill:
            // 25 percent happiness gives 0.75, a full meter 0.
            if (member.skeleton.animation != null)
                SkeletonUtils.BlendAnimation(member.skeleton.animation, AngryBlend, AngryTrack, 1 - fill);
        }
        // The list is shared through the pool and must not be used after this.
        ListPool<GameEntity>.SharedInstance.Return(members);
    }

    private static void UpdatePulseAnimator(GameEntity meter, GameEntity owner, float fill, GameContext context)
    {
        var animator = GameEntityLink.GetLinkedMonoBehaviour<Animator>(meter);
        var isCalm = fill > kPulseFill;
        // An empty meter keeps its last animation. Parties without a station do not start to
        // pulse, but can still return to calm.
        if (fill <= 0 || animator == null || (!isCalm && CustomerStationUtils.GetStation(owner, context) is null))
            return;
        // The pulse quickens as happiness falls: 0.6 at a fill of 0.4, and 0.9 at 0.1.
        animator.Speed = isCalm ? 1 : 1 - fill;
        if (!animator.IsOn)
            return;
        // An unused trigger stays set and would revert the next change.
        animator.ResetTrigger(isCalm ? PulseTrigger : CalmTrigger);
        animator.SetTrigger(isCalm ? CalmTrigger : PulseTrigger);
    }
}
