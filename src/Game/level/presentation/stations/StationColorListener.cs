/*
 * Applies a colour and a material to the tintable sprites at and below a linked scene object.
 * Enabled registers this instance on a listener entity, and Disabled takes it off again. OnColor
 * tints at once, or puts the table into m_Awaiting while its guests have not been there long
 * enough; LateFrame checks that list and tints a table when its wait is over. OnTintableSprite
 * works out the colour from the entity or its parents, or from the guests there. The static
 * methods need no instance, as callers pass the links.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Tints the sprites of tables and guests in their colour, tables a moment after their guests have sat down.
/// One instance serves the whole venue.
/// </summary>
public sealed class StationColorListener : Component, IColorListener, ITintableSpriteListener
{
    /// <summary>
    /// Seconds for which guests sit at a table or lie in a bed of the old colour. It would otherwise seem to have been
    /// theirs all along.
    /// </summary>
    private const double UnchangedTableSeconds = 0.5, UnchangedBedSeconds = 0.9;

    private const float BlanketRise = 1.3f, BlanketSeconds = 0.4f;

    /// <summary>
    /// If a colour is listed twice, GetLink takes the first entry.
    /// </summary>
    [Authored] internal StationColorLink[] m_StationColorLinks = [];

    /// <summary>
    /// Tables whose tint is put off, each listed once. The colour is not kept here: LateFrame reads
    /// it when the wait ends, so a change in the meantime counts.
    /// </summary>
    private readonly List<GameEntity> m_Awaiting = [];
    private GameContextPublisher? m_Publisher;

    /// <summary>Returns whether guests of this table still have to arrive before it takes on their colour.</summary>
    public static bool AwaitsGuests(GameEntity table) => SecondsToNewColour(table) > 0;

    /// <summary>Returns how long the table keeps its old colour, provided that all of its guests have arrived.</summary>
    public static double SecondsToNewColour(GameEntity table)
    {
        var unchanged = table.isRoomStyleStation ? UnchangedBedSeconds : UnchangedTableSeconds;
        var guests = table.hasCustomerStation ? CustomerFigureMotion.FindAt(table) : [];
        // The guest who came last decides: with guests there for 0.7 and 0.2 seconds at a table,
        // 0.5 - 0.2 leaves 0.3 seconds. Without guests the result is 0, so the colour changes at
        // once.
        return guests.Length == 0 ? 0 : unchanged - guests.Min(static guest => guest.SecondsThere);
    }

    public static void SetStationColor(GameEntity? rootEntity, StationColor stationColor, StationColorLink[] links)
    {
        var root = GameEntityLink.GetLinkedGameObject(rootEntity);
        if (root != null)
            ApplyColorToTintableSprites(GetLink(links, stationColor), root);
    }

    /// <summary>Returns the link for the colour, or a transparent one.</summary>
    public static StationColorLink GetLink(StationColorLink[] links, StationColor stationColor) =>
        Array.Find(links, link => link.stationColor == stationColor) ?? new();

    public static void ApplyColorToTintableSprites(StationColorLink link, SceneObject sceneObject)
    {
        // The list is borrowed from a pool and must not be used after Return.
        var sprites = ListPool<SceneObject>.SharedInstance.Take();
        FindTintableSpritesRecursive(sceneObject, sprites);
        foreach (var sprite in sprites)
        {
            var renderer = sprite.GetComponent<SpriteRenderer>();
            if (renderer != null)
                (renderer.Colour, renderer.Material) = (link.color, link.material);
        }
        ListPool<SceneObject>.SharedInstance.Return(sprites);
    }

    /// <summary>
    /// Appends without clearing the list, and continues below a match, so that nested tintable
    /// sprites are found too.
    /// </summary>
    public static void FindTintableSpritesRecursive(SceneObject sceneObject, List<SceneObject> found)
    {
        if (GameEntityLink.GetLinkedEntity(sceneObject) is { hasTintableSprite: true })
            found.Add(sceneObject);
        foreach (var child in sceneObject.Children)
            FindTintableSpritesRecursive(child, found);
    }

    public void OnColor(GameEntity entity, StationColor color)
    {
        if (!AwaitsGuests(entity))
            SetStationColor(entity, color, m_StationColorLinks);
        else if (!m_Awaiting.Contains(entity))
            m_Awaiting.Add(entity);
    }

    public void OnTintableSprite(GameEntity entity, bool customerColorOverridesStationColor)
    {
        var context = Contexts.sharedInstance.game;
        var root = GameNodeUtils.FindEntityOrSceneParent(entity, context, ColorUtils.HasColor);
        var color = root?.color.color ?? StationColor.kNone;
        // The guests' colour replaces the inherited one only if it is not kNone.
        if (customerColorOverridesStationColor
            && GameNodeUtils.FindFirst(root, context, CustomerPartyUtils.HasCustomerParty) is { } party
            && CustomerStationUtils.GetFirstCustomerColor(party, context) is not StationColor.kNone and var own)
            color = own;
        SetStationColor(entity, color, m_StationColorLinks);
    }

    protected override void Enabled()
    {
        m_Publisher ??= new GameContextPublisher(Contexts.sharedInstance.game);
        var listener = m_Publisher.GetOrCreate();
        if (!listener.hasColorListener)
            listener.AddColorListener(this);
        if (!listener.hasTintableSpriteListener)
            listener.AddTintableSpriteListener(this);
        // Removing first keeps the handler subscribed just once; removing one that is absent does
        // nothing.
        PauseLevelSystem.OnLevelPaused -= VerticalScreenShader.SetPausedAction;
        PauseLevelSystem.OnLevelPaused += VerticalScreenShader.SetPausedAction;
    }

    protected override void LateFrame()
    {
        // Runs backwards because RemoveAt shifts the later entries, which have been visited by
        // then.
        for (var i = m_Awaiting.Count - 1; i >= 0; i--)
        {
            var table = m_Awaiting[i];
            if (table is { isEnabled: true, hasColor: true } && AwaitsGuests(table))
                continue;
            // Reached when the wait is over, but also when the table is disabled or has lost its
            // colour; in those cases it is dropped untinted.
            m_Awaiting.RemoveAt(i);
            if (table is not { isEnabled: true, hasColor: true })
                continue;
            SetStationColor(table, table.color.color, m_StationColorLinks);
            if (table.isRoomStyleStation)
                ShakeOutBlanket(GameEntityLink.GetLinkedGameObject(table)!);
        }
    }

    protected override void Disabled()
    {
        m_Awaiting.Clear();
        PauseLevelSystem.OnLevelPaused -= VerticalScreenShader.SetPausedAction;
        var listener = m_Publisher?.Get();
        if (listener is { hasColorListener: true })
            listener.RemoveColorListener(this);
        if (listener is { hasTintableSpriteListener: true })
            listener.RemoveTintableSpriteListener(this);
    }

    private static void ShakeOutBlanket(SceneObject room)
    {
        var sprites = ListPool<SceneObject>.SharedInstance.Take();
        FindTintableSpritesRecursive(room, sprites);
        foreach (var sprite in sprites)
        {
            // Starts at 1.3 times the height and returns to 1 in 0.4 seconds. OutBack overshoots
            // its target, so the height dips a little below 1 before it settles. The sprites end
            // at scale one, whatever scale they had before.
            sprite.Transform.LocalScale = new Vector3(1, BlanketRise, 1);
            sprite.Transform.TweenScale(Vector3.One, BlanketSeconds).WithEase(Ease.OutBack);
        }
        ListPool<SceneObject>.SharedInstance.Return(sprites);
    }

    /// <summary>
    /// Has to stay a class: Array.Find returns null when no colour matches, which GetLink replaces
    /// with an empty link.
    /// </summary>
    public sealed class StationColorLink
    {
        public StationColor stationColor;
        public Colour color;

        /// <summary>Null for the default material.</summary>
        public Material? material;
    }
}
