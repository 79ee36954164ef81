/*
 * Shows a colour match as a burst at the customer location, a glow and animation at the happiness
 * meter, and a text notice. PlayColorMatchAnimation finds the coloured root above the entity,
 * picks the colour and looks up both scene objects below that root. TryAnimateMatch then plays the
 * burst before it looks at the meter, so a missing meter does not suppress the burst.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Effects of a colour match.</summary>
public static partial class ColorMatchUtils
{
    private const string MeterTrigger = "intro";

    /// <summary>Plays the effect in the table's colour, or in that of the guests if it has none.</summary>
    public static void PlayColorMatchAnimation(GameEntity entity, StationColor occupantColor, GameContext context)
    {
        if (FindRoot(entity, context) is not { } root)
            return;
        // A green table gives green whatever the guests' colour, while a table with kNone or kAll
        // and red guests gives red.
        var color = root.color.color is StationColor.kNone or StationColor.kAll ? occupantColor : root.color.color;
        TryAnimateMatch(
            GameEntityLink.GetLinkedGameObject(
                GameNodeUtils.FindFirst(root, context, CustomerUtils.IsCustomerLocation)),
            GameEntityLink.GetLinkedGameObject(FindMeter(root, context)),
            color);
        // The result above is ignored, so the notice is requested even if an effect could not be
        // shown.
        PlayColorMatchTextAnim(entity, context);
    }

    /// <returns>Whether both effects are visible.</returns>
    public static bool TryAnimateMatch(SceneObject? customerAnimParent, SceneObject? meterObject, StationColor color)
    {
        // Effects on inactive objects would never end.
        if (customerAnimParent == null || !customerAnimParent.IsActiveInTree)
            return false;
        // Blue also stands in for kNone and kAll, which can still arrive here through the occupant
        // colour.
        var name = color switch
        {
            StationColor.kRed => "red",
            StationColor.kGreen => "green",
            _ => "blue",
        };
        var burst = ParticleUtils.WillPutWhenEnded(
            AssetInBundle.InGame($"color_match_character_anim_{name}"), customerAnimParent);
        if (burst != null)
        {
            var place = burst.Transform.Position;
            // Only Z changes: the burst is set 0.1 below its parent's Z and keeps its own X and Y.
            burst.Transform.Position = place with { Z = customerAnimParent.Transform.Position.Z - 0.1f };
        }
        if (meterObject == null || meterObject.Parent == null)
            return false;
        var glow = FlashAnimPooler.Instance.WillPutWhenEnded(
            AssetInBundle.InGame("color_match_heart_meter_anim"), meterObject.Parent);
        if (glow != null)
            glow.Play($"effect_{name}", playLooped: false);
        var animator = meterObject.GetComponent<Animator>();
        if (animator == null)
            return false;
        animator.Speed = 1;
        animator.SetTrigger(MeterTrigger);
        return true;
    }

    public static void PlayColorMatchTextAnim(GameEntity customerEntity, GameContext context) =>
        CustomerUtils.TryPlayNotice(customerEntity, context, "ColorMatchTextAnim", "match");
}
