/*
 * Gives each kitchen effect a method that can be called on demand, and keeps two others going by
 * itself. Started prepares the attendants and the floor; Frame then restarts a countdown and
 * cycles a quantity. Objects are reached through their linked entities, and an effect is skipped
 * while its entity is missing.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Triggers effects in the kitchen's trial level that do not occur there by themselves.</summary>
public sealed class GalleryKitchen : Component
{
    private const float SecondsPerAmount = 2;

    [Authored] internal int m_CartStationId;
    [Authored] internal MicroboostRefillConfirmPopUp m_Refill;
    [Authored] internal CurvePathManager m_Path;
    [Authored] internal FlyingToUI m_FlyingTemplate;
    [Authored] internal SceneObjectDragAndDrop m_DragAndDrop;

    /// <summary>Object whose quantity cycles from 0 to the maximum below.</summary>
    [Authored] internal SceneObject m_Counted;
    [Authored] internal int m_LargestAmount;

    /// <summary>Object whose countdown restarts when it ends.</summary>
    [Authored] internal SceneObject m_Timed;
    [Authored] internal float m_Seconds;

    [Authored] internal SceneObject m_Speaker;

    /// <summary>Floor that is closed while the shelf is there.</summary>
    [Authored] internal SceneObject? m_Floor;

    /// <summary>
    /// Seconds since the quantity last changed.
    /// </summary>
    private float m_SecondsShown;
    private bool m_IsPathShown;

    /// <summary>Last answer to the refill question.</summary>
    public bool? WantsRefill { get; private set; }

    public void Shake()
    {
        var camera = Runtime.Drawing.MainCamera;
        // A shaker that is still on the camera blocks a second one.
        if (camera == null || camera.GetComponent<CameraShaker>() != null)
            return;
        var shaker = camera.SceneObject.AddComponent<CameraShaker>();
        shaker.Init(null, null);
        shaker.Play();
    }

    public void AskForRefill()
    {
        // Uses the first purchasable entity as the button for the popup. WantsRefill keeps its
        // earlier value until one of the callbacks runs.
        if (Contexts.sharedInstance.game.GetGroup(GameMatcher.Purchasable).First is { } button)
            m_Refill.Show(button, _ => WantsRefill = true, _ => WantsRefill = false, align: false);
    }

    public void TogglePath()
    {
        m_IsPathShown = !m_IsPathShown;
        if (m_IsPathShown)
            m_Path.ShowPath();
        else
            m_Path.ClearPath();
    }

    public void Fly()
    {
        var hud = CollectToHUD.Find();
        // Without a HUD or a level goal there is nowhere to fly to, so no copy is made.
        if (hud == null || !hud.GetTargetLocationByType(FlyToTargetType.LevelGoal, out _, out var goal))
            return;
        var flying = m_FlyingTemplate.SceneObject.CopyAt(Transform.Position).GetComponent<FlyingToUI>()!;
        flying.SceneObject.IsActive = true;
        // Set before Init, so that the copy knows its goal when it is initialised.
        flying.targetLocation = goal;
        flying.Init();
    }

    public void Say()
    {
        if (GameEntityLink.GetLinkedEntity(m_Speaker) is { } speaker)
            SpeechBubbleUtils.Add(
                Contexts.sharedInstance.game, ReactionType.Customer, "CustomerNeedLargeStation", speaker.id.value);
    }

    public void ToggleDragging() => m_DragAndDrop.IsEnabled = !m_DragAndDrop.IsEnabled;

    protected override void Started()
    {
        // Every attendant that exists at this moment gets the same cart station; later ones are
        // not covered.
        foreach (var attendant in Contexts.sharedInstance.game.GetGroup(GameMatcher.Attendant).GetEntities())
            attendant.ReplaceCart(m_CartStationId);
        if (GameEntityLink.LinkEntity(m_Floor) is { } floor)
            floor.isActive = true;
    }

    protected override void Frame()
    {
        // Matches only while the entity has no countdown, so a running one is never reset.
        if (GameEntityLink.GetLinkedEntity(m_Timed) is { hasCountdown: false } timed)
            timed.ReplaceCountdown(m_Seconds);
        m_SecondsShown += Runtime.Clock.FrameTime;
        // The time is not reset while the quantity is missing, so the next change follows as soon
        // as it is there again.
        if (m_SecondsShown < SecondsPerAmount
            || GameEntityLink.GetLinkedEntity(m_Counted) is not { hasQuantity: true } counted)
            return;
        m_SecondsShown = 0;
        // The remainder wraps after the maximum: with 3 as the largest amount, 2 becomes 3 and 3
        // becomes 0.
        counted.ReplaceQuantity((counted.quantity.amount + 1) % (m_LargestAmount + 1));
    }
}
