using System.Numerics;

namespace Marrowick.Game;

/// <summary>Arm animations of the heroine, played on top of her body's movement.</summary>
public static class PlayerAnimationUtils
{
    /// <summary>Shorter than the flight of a dish, so that none hovers beside a lowered arm.</summary>
    private const float ArmLoweringSeconds = 0.12f;

    /// <summary>Returns true also in the frame between two stops of the route, in which there is no target.</summary>
    public static bool IsMoving(GameEntity attendant) =>
        (attendant.hasDestination2D || DestinationUtils.GetHead(attendant) is not null)
        && attendant is not { hasPausePathing: true, pausePathing.pauseCounter: > 0 }
        && attendant.direction2D.direction2D != Vector2.Zero;

    /// <summary>Returns the number of visible supplies in her hands, which is 0 with a cart.</summary>
    public static int CountCarried(GameEntity character) => character.hasCart ? 0 : Count(GetHands(character));

    /// <returns>Number of supplies visible in her hands.</returns>
    public static int UpdateHandHoldView(GameEntity character)
    {
        var figure = GameNodeUtils
            .FindFirst(character, Contexts.sharedInstance.game, static entity => entity.hasSkeleton)
            ?.skeleton.animation;
        var facesLeft = figure != null && figure.Transform.LocalScale.X < 0;
        if (character.hasCart)
        {
            // The cart is always on the same side of her.
            var isInMotion = figure != null && figure.AnimationName == "TravelingFastSide" && IsMoving(character);
            SetLayer(figure, 3, "Push", isInMotion && facesLeft);
            SetLayer(figure, 4, "Pull", isInMotion && !facesLeft);
            return 0;
        }
        // The first container is always on the left of the screen, whichever arm that is.
        var hands = GetHands(character);
        SetLayer(figure, 1, "HandHold1", facesLeft ? hands.First : hands.Second);
        SetLayer(figure, 2, "HandHold2", facesLeft ? hands.Second : hands.First);
        return Count(hands);
    }

    private static int Count((bool First, bool Second) hands) => (hands.First ? 1 : 0) + (hands.Second ? 1 : 0);

    private static (bool First, bool Second) GetHands(GameEntity character)
    {
        var hands = ListPool<GameEntity>.SharedInstance.Take();
        GameNodeUtils.Find(character, Contexts.sharedInstance.game, ContainerUtils.HasContainer, hands);
        var shown = (Shows(0), Shows(1));
        ListPool<GameEntity>.SharedInstance.Return(hands);
        return shown;

        bool Shows(int hand) => hand < hands.Count && ContainerUtils.IsOccupied(hands[hand]) && !hands[hand].isHidden;
    }

    private static void SetLayer(SkeletonAnimation? figure, int track, string animation, bool isOn)
    {
        if (figure == null)
            return;
        if (!isOn)
            SkeletonUtils.SetEmptyAnimation(figure.State, track, ArmLoweringSeconds);
        else if (SkeletonUtils.GetTrack(figure.State, track)?.Animation.Name != animation)
            SkeletonUtils.BlendAnimation(figure, animation, track, 1);
    }
}
