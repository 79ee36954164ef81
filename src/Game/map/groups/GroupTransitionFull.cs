/*
 * Changes a place by timed entries for objects, effects and tiles, which are worked off as
 * m_TransitionTime grows. SelectState fills the three lists through LetGo, LetFlip and LetCome,
 * with delays taken from world positions, and Normalise moves them to a common start. Frame and
 * EndNowAndDelete both lead to Step, which carries out due entries and ends the transition once
 * the lists are empty. New tiles turn on a separate animation map, if the scene has one, and enter
 * their real map when finished.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Changes the state in a wave across the place, starting at the upper left. Tiles flip in one by one.
/// </summary>
public sealed class GroupTransitionFull : GroupTransition
{
    private const float cTileAnimTime = 0.4f;
    private const string AnimationMapName = "__animmap";

    /// <summary>Seconds before the first object changes. Tiles start slightly earlier.</summary>
    private const float FirstDelay = 0.5f;

    private const float TileLead = 0.2f;

    private readonly List<GameObjectEnable> m_GameObjectEnables = [];
    private readonly List<FxEnable> m_FxEnables = [];
    private readonly List<TileFlip> m_TileFlips = [];
    private TileMap? m_AnimMap;
    private float m_TransitionTime;
    private string m_StateChangeSfx = "";
    private Action? m_OnComplete;

    public override void SelectState(string stateName, Action? onComplete, string changeSfx)
    {
        (m_OnComplete, m_StateChangeSfx) = (onComplete, changeSfx);
        m_AnimMap = Runtime.Scenes.FindAll<TileMap>().Find(static map => map.SceneObject.Name == AnimationMapName);
        // Groups the children by present and wanted visibility. One that is shown before and
        // after, such as "!coral" in a change between two other designs, takes no part in the
        // wave.
        var children = SceneObject.Children.ToLookup(
            child => (child.IsActive, ShouldBe: GroupSelector.StateNameShouldBeActive(child.Name, stateName)));
        foreach (var old in children[(true, false)])
            LetGo(old);
        var coming = children[(false, true)].ToArray();
        foreach (var tiles in coming.SelectMany(GetComponentsInChildrenNotDeeperThanGroupSelector<TileGroup>))
            LetFlip(tiles);
        foreach (var state in coming)
            LetCome(state);
        Normalise();
    }

    public override void EndNowAndDelete()
    {
        // Lies beyond all delays, so a single Step switches everything and finishes the tiles.
        m_TransitionTime = float.MaxValue;
        Step();
    }

    protected override void Frame()
    {
        m_TransitionTime += Runtime.Clock.FrameTime;
        Step();
    }

    /// <summary>
    /// Grows to the right and downwards. Position (10, -4) gives 0.4 + 0.1 = 0.5 seconds, while (0,
    /// 4) gives -0.1; negative values are normal until Normalise has run.
    /// </summary>
    private static float CalcDelayTimeForWorldPosition(Vector3 place) => 0.04f * place.X - 0.025f * place.Y;

    private void LetGo(SceneObject state)
    {
        var objects = GetComponentsInChildrenNotDeeperThanGroupSelector<Renderer>(state)
            .ConvertAll(static renderer => renderer.SceneObject);
        foreach (var drawn in objects)
            m_GameObjectEnables.Add(new(CalcDelayTimeForWorldPosition(drawn.Transform.Position), drawn, false));
        // Latest delay collected so far, so the state disappears only after its objects. Without
        // any objects it is float.MinValue, and the state is hidden in the first step.
        var last = m_GameObjectEnables.Select(static entry => entry.DelayTime).DefaultIfEmpty(float.MinValue).Max();
        // Entries with equal delays are handled in list order: the state is hidden after its last
        // object and before the entries added below reactivate the objects.
        m_GameObjectEnables.Add(new(last, state, false) { IsFollower = true });
        // Objects below the hidden old state are activated again for its next use.
        foreach (var drawn in objects.Where(drawn => drawn != state))
            m_GameObjectEnables.Add(new(last, drawn, true) { IsFollower = true, IsSilent = true });
    }

    private void LetFlip(TileGroup tiles)
    {
        var map = tiles.tilemap;
        if (map == null)
        {
            DebugUtils.LogError("TileGroup doesn't have a tilemap: " + tiles.SceneObject.Name, maxRepetitions: 1);
            return;
        }
        foreach (var data in tiles.tileData)
        {
            data.LoadTileFromBundle();
            foreach (var cell in data.Cells)
            {
                // Added even without an animation map; the tile then simply appears when its time
                // is over.
                m_TileFlips.Add(new(CalcDelayTimeForWorldPosition(map.CellToWorld(cell)), map, cell, data));
                if (m_AnimMap == null)
                    continue;
                m_AnimMap.SetTile(cell, data.tile);
                // Scaled to nothing, the tile stays invisible until Flip gives it a size.
                m_AnimMap.SetMatrix(cell, Matrix3x2.CreateScale(0));
            }
        }
    }

    private void LetCome(SceneObject state)
    {
        // Due in the first step, because the objects below can't become visible one by one while
        // the state itself is inactive.
        m_GameObjectEnables.Add(new(float.MinValue, state, true) { IsFollower = true });
        foreach (var renderer in GetComponentsInChildrenNotDeeperThanGroupSelector<Renderer>(state))
        {
            var drawn = renderer.SceneObject;
            // Objects that are switched off within the design stay off. This also skips a second
            // renderer on the same object, which the first one has already deactivated.
            if (!drawn.IsActive || drawn == state)
                continue;
            m_GameObjectEnables.Add(new(CalcDelayTimeForWorldPosition(drawn.Transform.Position), drawn, true));
            // Done while the state is still inactive, so the objects don't flash up when it is
            // activated.
            drawn.IsActive = false;
        }
        var effects = SceneObject.GetComponents<MapItemEnableFx>()
            .Concat(GetComponentsInChildrenNotDeeperThanGroupSelector<MapItemEnableFx>(state));
        foreach (var effect in effects)
        {
            var place = effect.Transform.Position + new Vector3(effect.offset, 0);
            m_FxEnables.Add(new(CalcDelayTimeForWorldPosition(place), effect));
        }
    }

    /// <summary>Shifts all times so that the wave starts shortly, wherever the place is in town.</summary>
    private void Normalise()
    {
        // Followers are left out, since float.MinValue would spoil the shift. If the earliest
        // delay is 0.3, first is -0.2: an object at 0.3 moves to 0.5 and one at 1.1 to 1.3, while
        // a tile at 0.3 stays at 0.3 through TileLead. With nothing to measure, the minimum counts
        // as 0.
        var first = m_GameObjectEnables.Where(static entry => !entry.IsFollower).Select(static entry => entry.DelayTime)
            .Concat(m_TileFlips.Select(static flip => flip.DelayTime))
            .DefaultIfEmpty()
            .Min() - FirstDelay;
        m_GameObjectEnables.ForEach(entry => entry.DelayTime -= first);
        m_FxEnables.ForEach(entry => entry.DelayTime -= first);
        m_TileFlips.ForEach(flip => flip.DelayTime -= first + TileLead);
    }

    private void Step()
    {
        // Objects come first, so an effect due in the same step plays in a state that is already
        // active. Destroyed ones are dropped, as they would otherwise keep the transition from
        // ending.
        m_GameObjectEnables.RemoveAll(entry => entry.SceneObject == null || TrySwitch(entry));
        m_TileFlips.RemoveAll(flip => m_TransitionTime > flip.DelayTime && Flip(flip));
        m_FxEnables.RemoveAll(entry => entry.Fx == null || TryPlay(entry));
        if (m_GameObjectEnables.Count + m_TileFlips.Count + m_FxEnables.Count == 0)
            DeleteThen(m_OnComplete);
    }

    private bool TrySwitch(GameObjectEnable entry)
    {
        if (m_TransitionTime <= entry.DelayTime)
            return false;
        var thing = entry.SceneObject;
        thing.IsActive = entry.NextActiveState;
        // Only an object with a renderer of its own gets sound and punch; a state that merely
        // holds others switches quietly.
        if (entry.IsSilent || thing.GetComponent<Renderer>() == null)
            return true;
        if (entry.NextActiveState && MayPunch && thing.GetComponent<PunchScale>() == null)
            thing.AddComponent<PunchScale>();
        PlayChange(thing);
        return true;
    }

    private bool TryPlay(FxEnable entry)
    {
        if (m_TransitionTime <= entry.DelayTime)
            return false;
        entry.Fx.Play();
        return true;
    }

    /// <returns>Whether the tile has finished flipping.</returns>
    private bool Flip(TileFlip flip)
    {
        const float slide = 3;
        const float spin = 270;
        if (!flip.DidPlaySfx)
            PlayChange(SceneObject);
        flip.DidPlaySfx = true;
        var progress = Math.Clamp((m_TransitionTime - flip.DelayTime) / cTileAnimTime, 0, 1);
        if (progress >= 1)
        {
            // The real tile is set in the same step in which the animated one is removed, so no
            // gap is seen.
            if (flip.TileMap != null)
                flip.TileMap.SetTile(flip.Cell, flip.Data.tile);
            if (m_AnimMap != null)
                m_AnimMap.SetTile(flip.Cell, null);
            return true;
        }
        if (m_AnimMap != null)
        {
            var left = 1 - progress;
            // The factors apply from left to right. Halfway, after 0.2 of 0.4 seconds, the tile is
            // turned by 135 degrees, moved by 1.5 and scaled by 0.5, which also halves the shift
            // to 0.75. Towards the end only the tile's own matrix remains, so the handover to the
            // real map doesn't jump.
            m_AnimMap.SetMatrix(flip.Cell, flip.TileMap.GetMatrix(flip.Cell)
                * Matrix3x2.CreateRotation(float.DegreesToRadians(spin * left))
                * Matrix3x2.CreateTranslation(new Vector2(slide * left))
                * Matrix3x2.CreateScale(progress));
        }
        return false;
    }

    private void PlayChange(SceneObject thing)
    {
        if (m_StateChangeSfx.Length > 0)
            AudioManager.Instance.PlaySound(m_StateChangeSfx, obj: thing);
    }

    private sealed class GameObjectEnable(float delayTime, SceneObject thing, bool nextActiveState)
    {
        /// <summary>
        /// Not read-only, because Normalise shifts it after the entries have been collected.
        /// </summary>
        public float DelayTime = delayTime;

        public SceneObject SceneObject => thing;

        public bool NextActiveState => nextActiveState;

        /// <summary>Excluded when determining the start of the wave.</summary>
        public bool IsFollower { get; init; }

        /// <summary>
        /// Set for objects that are reactivated below a hidden state, where neither sound nor punch
        /// belongs.
        /// </summary>
        public bool IsSilent { get; init; }
    }

    private sealed class FxEnable(float delayTime, MapItemEnableFx fx)
    {
        public float DelayTime = delayTime;

        public MapItemEnableFx Fx => fx;
    }

    private sealed class TileFlip(float delayTime, TileMap map, TileCell cell, TileGroup.TileAndBounds data)
    {
        public float DelayTime = delayTime;
        public bool DidPlaySfx;

        public TileMap TileMap => map;

        public TileCell Cell => cell;

        public TileGroup.TileAndBounds Data => data;
    }
}
