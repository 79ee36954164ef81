using System.Numerics;
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Symbol for the colour of a table or guest, for players who cannot distinguish the colours. Where a guest of the next
/// party matches a free table, the symbols of both beat, and a ring like that at the guest's feet lies around the table.
/// Other free tables have a plain ring, since the party may sit there, too. Guests who need more chairs than some tables
/// have show that instead. Those who choose a table themselves show nothing, since any sign would ask the player to seat
/// them. Guests of another colour than their table bring their sign along and put it there, which changes the table's
/// colour.
/// </summary>
public sealed class ColourMark : Component
{
    private const float PopSeconds = 0.25f;

    /// <summary>Seconds for which a sign flies from a seated guest to the table, and the height of its arc.</summary>
    private const float FlightSeconds = 0.4f, FlightHeight = 0.5f;

    private const float BeatSeconds = 1.1f;
    private const float BeatSize = 0.2f;

    [Authored] internal SpriteRenderer m_Picture = null!;
    [Authored] internal Sprite m_Red;
    [Authored] internal Sprite m_Blue;
    [Authored] internal Sprite m_Green;

    /// <summary>Used for tables that match all guests.</summary>
    [Authored] internal Sprite? m_All;

    /// <summary>Used for a single guest who needs two chairs.</summary>
    [Authored] internal Sprite? m_TwoChairs;

    /// <summary>Ring around a table, or the sign at a bed that guests will love it. Guests have none.</summary>
    [Authored] internal SpriteRenderer? m_Ring;

    /// <summary>Its pictures for red, blue and green.</summary>
    [Authored] internal Sprite[] m_Rings = [];

    /// <summary>Ring around other free tables with enough chairs. Beds have none.</summary>
    [Authored] internal Sprite? m_PlainRing;

    /// <summary>Sign on its way from a guest to the table, and its pictures for red, blue and green. Guests have none.</summary>
    [Authored] internal SpriteRenderer? m_Brought;

    [Authored] internal Sprite[] m_Signs = [];

    /// <summary>True for a guest, whose symbol is shown only in the line.</summary>
    [Authored] internal bool m_IsForWaiting;

    private Group<GameEntity>? m_SelfService;
    private CustomerFigureMotion? m_Guest;
    private double m_PoppedAt;

    public bool IsShown => m_Picture.Sprite != null;

    private static GameContext Context => Contexts.sharedInstance.game;

    protected override void Enabled()
    {
        m_Picture.Sprite = null;
        ShowRing(null);
        HideBrought();
        m_SelfService = Context.GetGroup(GameEntityTagMatcher.AllOf(GameEntityTag.AutoOccupyCustomerStation));
        m_Guest = m_IsForWaiting ? SceneObject.Parent!.GetComponent<CustomerFigureMotion>() : null;
    }

    protected override void Disabled() => HideBrought();

    protected override void LateFrame()
    {
        var owner = GameNodeUtils.FindLinkedSceneParent(SceneObject, ColorUtils.HasColor);
        var sprite = Choose(owner);
        if (sprite != m_Picture.Sprite)
        {
            if (m_IsForWaiting || sprite == null || owner is null || !StationColorListener.AwaitsGuests(owner))
                Show(sprite);
            else
                Bring(owner);
        }
        else if (sprite != null && Runtime.Clock.GameTime > m_PoppedAt + PopSeconds)
            Emphasize(owner!);
    }

    private static bool StandsInLine(GameEntity guest) =>
        CustomerUtils.GetParentCustomer(guest, Context) is { hasDestination2D: false } party
        && CustomerUtils.IsInLineState(party);

    /// <summary>Returns whether a tap on the table counts. A lesson accepts only what it asks for.</summary>
    private static bool CanBeTapped(GameEntity table)
    {
        var view = GameEntityLink.GetLinkedGameObject(table);
        return view != null && TutorialManager.Instance.AllowsTap(view.Name);
    }

    /// <summary>Returns whether there are tables without enough chairs for a guest who needs several.</summary>
    internal static bool NeedsLargeTable(GameEntity party) => party.hasOccupyMultipleSlot && Array.Exists(
        Context.GetGroup(GameMatcher.CustomerStation).GetEntities(),
        table => CustomerStationUtils.MaxCustomerCapacity(table, Context) < party.occupyMultipleSlot.number);

    /// <summary>The face on the ring is on the outer side of the room, where no order of a table in front covers it.</summary>
    private void ShowRing(Sprite? ring)
    {
        if (m_Ring == null)
            return;
        m_Ring.Sprite = ring;
        var scale = m_Ring.Transform.LocalScale;
        m_Ring.Transform.LocalScale = scale with { X = MathF.CopySign(scale.X, m_Ring.Transform.Position.X) };
    }

    private void HideBrought()
    {
        if (m_Brought != null)
            m_Brought.Sprite = null;
    }

    /// <summary>
    /// Shows the sign of the guest whose colour the table will take: at the guest's feet on the way, then on its flight.
    /// </summary>
    private void Bring(GameEntity table)
    {
        if (m_Brought == null)
            return;
        var guest = GameEntityLink.GetLinkedGameObject(GameNodeUtils.FindFirst(table, Context, member =>
            member != table && member.hasColor && member.color.color == table.color.color
            && CustomerUtils.GetParentCustomer(member, Context) is not null));
        var figure = guest == null ? null : guest.GetComponent<CustomerFigureMotion>();
        m_Brought.Sprite = figure == null ? null : m_Signs.ElementAtOrDefault((int)table.color.color - 1);
        if (figure == null)
            return;
        var share = Math.Clamp(1 - (float)StationColorListener.SecondsToNewColour(table) / FlightSeconds, 0, 1);
        var place = Vector3.Lerp(figure.m_Body.Position, m_Picture.Transform.Position, Ease.InOutQuadratic.At(share));
        m_Brought.Transform.Position = place with { Y = place.Y + FlightHeight * MathF.Sin(MathF.PI * share) };
    }

    private void Show(Sprite? sprite)
    {
        HideBrought();
        m_Picture.Sprite = sprite;
        ShowRing(null);
        if (sprite == null)
            return;
        var side = m_IsForWaiting ? OuterSide() : 1;
        m_Picture.Transform.LocalScale = new Vector3(0.5f * side, 0.5f, 1);
        m_Picture.Transform.TweenScale(new Vector3(side, 1, 1), PopSeconds).WithEase(Ease.OutBack);
        m_PoppedAt = Runtime.Clock.GameTime;
    }

    private void Emphasize(GameEntity owner)
    {
        var next = CustomerUtils.GetMovableCustomer(Context.GetGroup(GameMatcher.CustomerParty).GetEntities());
        if (next is { isAutoOccupyAbility: true })
            next = null;
        var party = m_IsForWaiting ? CustomerUtils.GetParentCustomer(owner, Context) : null;
        var colour = m_IsForWaiting ? owner.color.color : TableChoice.FindColourFor(owner, next);
        var isInvited = next is not null && (m_IsForWaiting
            ? party == next && IsTableFree(colour, next)
            : TableChoice.IsFreeFor(owner, next) && CanBeTapped(owner));
        var matches = isInvited && colour != StationColor.kNone;
        ShowRing(matches ? m_Rings.ElementAtOrDefault((int)colour - 1) : isInvited ? m_PlainRing : null);
        var size = matches
            ? 1 + BeatSize * MathF.Pow(MathF.Sin(MathF.PI * (float)(Runtime.Clock.GameTime / BeatSeconds % 1)), 2)
            : 1;
        // A companion may have arrived since.
        m_Picture.Transform.LocalScale = new Vector3(m_IsForWaiting ? size * OuterSide() : size, size, 1);
    }

    private static bool IsTableFree(StationColor colour, GameEntity party)
    {
        foreach (var table in Context.GetGroup(GameMatcher.CustomerStation).GetEntities())
        {
            if (TableChoice.Suits(table, colour) && TableChoice.IsFreeFor(table, party))
                return true;
        }
        return false;
    }

    /// <summary>
    /// Returns 1 for a guest on the right of the line, otherwise −1. The sign is on that side, where no guest in front
    /// covers it, nor a companion on the right.
    /// </summary>
    private int OuterSide() =>
        (EntranceDoorView.Doorstep is { } door && Transform.Position.X < door.X) || HasCompanionOnRight() ? -1 : 1;

    private bool HasCompanionOnRight()
    {
        var party = GameNodeUtils.FindLinkedSceneParent(SceneObject, CustomerPartyUtils.HasCustomerParty);
        return GameNodeUtils.FindFirst(party, Context, Transform.Position.X + 0.1f, static (member, place) =>
            member.hasColor && GameEntityLink.GetLinkedGameObject(member) is var companion && companion != null
            && companion.Transform.Position.X > place) is not null;
    }

    private Sprite? Choose(GameEntity? owner)
    {
        // Where guests seat themselves, colours mean nothing.
        if (m_SelfService is { Count: > 0 } || (m_Guest != null && !m_Guest.HasArrived))
            return null;
        if (owner is null || (m_IsForWaiting && !StandsInLine(owner)))
            return null;
        // Numbers rise where the sign at a bed is.
        if (!m_IsForWaiting && m_PlainRing == null && CustomerLootUtils.ShowsPay(owner, Context))
            return null;
        if (m_IsForWaiting && CustomerUtils.GetParentCustomer(owner, Context) is { } party)
        {
            if (party.isAutoOccupyAbility)
                return null;
            if (NeedsLargeTable(party))
                return m_TwoChairs;
        }
        return owner.color.color switch
        {
            StationColor.kRed => m_Red,
            StationColor.kBlue => m_Blue,
            StationColor.kGreen => m_Green,
            StationColor.kAll => m_All,
            _ => null,
        };
    }
}
