/*
 * Takes a cutscene from request to result. Play uses the asset directly or loads it first,
 * PlayCutscene creates the run, and Frame steps it until it leaves its Playing state. EndRun then
 * returns the controller to Idle, reports the result through onComplete, and repeats the cutscene
 * or destroys the object if so configured. Clear ends a run early and empties the controller for
 * the next use.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays cutscenes in town one at a time, and reports how each ended.</summary>
public sealed partial class MapCutsceneController : Component
{
    /// <summary>Cutscene to play.</summary>
    public MapCutsceneContainer cutscene = new();

    /// <summary>Plays the cutscene as soon as the component starts.</summary>
    public bool autoPlay = true;

    /// <summary>Repeats the cutscene until a run does not reach its end.</summary>
    public bool loop;

    /// <summary>Destroys the object at the end.</summary>
    public bool deleteWhenFinished;

    /// <summary>
    /// Also called with Failure when the cutscene cannot start. Clear removes it, so it has to be
    /// set again after each Clear.
    /// </summary>
    public Action<SuccessFailCancel>? onComplete;

    public enum PlayState
    {
        Idle,
        Loading,
        Playing,
    }

    /// <summary>
    /// Set only once the asset is available; null while idle or loading.
    /// </summary>
    public RuntimeMapCutscene? runtimeMapCutscene { get; private set; }

    public PlayState playState { get; private set; }

    public bool isActive => playState != PlayState.Idle;

    public void Play()
    {
        if (isActive)
        {
            DebugUtils.LogError("already playing!");
            return;
        }
        // An asset that is present needs no loading. OnLoaded stores its result here too, so a
        // looping cutscene is loaded only for its first run.
        if (cutscene.cutscene != null)
        {
            PlayCutscene();
            return;
        }
        if (!cutscene.IsSet)
        {
            DebugUtils.LogError("no MapCutscene asset (or string asset name) assigned! " + SceneObject.Name);
            // Callers waiting for the end must be notified.
            Report(SuccessFailCancel.Failure);
            return;
        }
        // A bundle that failed recently is refused without another load attempt.
        if (GameState.Of<LostBundles>().IsLost(cutscene.cutsceneBundleName))
        {
            DebugUtils.LogError("cutscene cannot be loaded: " + cutscene.cutsceneAssetName);
            Report(SuccessFailCancel.Failure);
            return;
        }
        // Must be set before the load begins: a synchronous load may call OnLoaded right away, and
        // that accepts the asset only in this state.
        playState = PlayState.Loading;
        MapStreamingUtils.LoadSyncOrAsync<MapCutscene>(
            MapStreamingManager.UseAsyncLoading_Cutscenes,
            new AssetPath(cutscene.cutsceneBundleName, cutscene.cutsceneAssetName), (_, loaded) => OnLoaded(loaded));
    }

    /// <summary>Stops the cutscene and resets the controller for reuse.</summary>
    public void Clear()
    {
        if (runtimeMapCutscene is { } run)
        {
            run.Stop();
            // Steps once more after stopping, so that the end can be reported while onComplete is
            // still set.
            StepRuntimeCutscene();
        }
        cutscene = new MapCutsceneContainer();
        onComplete = null;
        runtimeMapCutscene = null;
        playState = PlayState.Idle;
    }

    protected override void Started()
    {
        if (autoPlay && cutscene.IsSet)
            Play();
    }

    protected override void Frame() => StepRuntimeCutscene();

    protected override void Destroyed()
    {
        // The run is stopped but not stepped again, so unlike in Clear no result is reported from
        // here.
        if (playState == PlayState.Playing)
            runtimeMapCutscene?.Stop();
        playState = PlayState.Idle;
    }

    private void OnLoaded(MapCutscene? loaded)
    {
        // The component may have been destroyed while the load was under way.
        if (this == null)
            return;
        if (playState == PlayState.Loading)
        {
            cutscene.cutscene = loaded;
            if (loaded != null)
            {
                PlayCutscene();
                return;
            }
            // Remembers the failure, so that Play refuses this bundle for a while.
            GameState.Of<LostBundles>().Add(cutscene.cutsceneBundleName);
            EndRun(SuccessFailCancel.Failure);
            return;
        }
        DebugUtils.LogError($"Cutscene controller is not in Loading state after load: {playState}", context: this);
        Report(SuccessFailCancel.Failure);
        Clear();
    }

    private void PlayCutscene()
    {
        playState = PlayState.Playing;
        runtimeMapCutscene = new RuntimeMapCutscene(cutscene.cutscene, SceneObject);
        runtimeMapCutscene.Play(cutscene.runtimeBindings);
    }

    private void StepRuntimeCutscene()
    {
        if (runtimeMapCutscene is not { } run)
            return;
        run.Step();
        // A node can reach this controller during the step, for example through Clear. The field
        // then no longer holds this run, and its end must not be handled a second time.
        if (runtimeMapCutscene != run)
        {
            DebugUtils.LogError("RuntimeMapController deleted itself in Step()!");
            Report(SuccessFailCancel.Failure);
            playState = PlayState.Idle;
            return;
        }
        if (run.runState == RuntimeMapCutscene.RunState.Playing)
            return;
        // Every state other than completion and cancelling by the user counts as a failure.
        EndRun(run.runState switch
        {
            RuntimeMapCutscene.RunState.Complete => SuccessFailCancel.Success,
            RuntimeMapCutscene.RunState.UserCancel => SuccessFailCancel.UserCancel,
            _ => SuccessFailCancel.Failure,
        });
    }

    private void EndRun(SuccessFailCancel result)
    {
        // The controller is idle before the report, so the callback may start the next cutscene on
        // it.
        runtimeMapCutscene = null;
        playState = PlayState.Idle;
        Report(result);
        // The callback may have destroyed the component or started another run, which must be
        // neither restarted nor deleted.
        if (this == null || isActive)
            return;
        // Repeating takes precedence over deleting. A looping controller is therefore deleted only
        // after a run that failed or was cancelled.
        if (loop && result == SuccessFailCancel.Success)
            Play();
        else if (deleteWhenFinished)
            SceneObject.Destroy();
    }

    private void Report(SuccessFailCancel result) => InvokeUtils.ProtectedInvoke(onComplete, result);

    /// <summary>Bundles that failed to load. Since characters play cutscenes constantly, a retry has to wait.</summary>
    private sealed class LostBundles
    {
        /// <summary>Seconds.</summary>
        private const double RetryTime = 60;

        /// <summary>
        /// Time of the latest failure by bundle name. Entries are not removed; they just stop
        /// counting after RetryTime.
        /// </summary>
        private readonly Dictionary<string, double> m_LossTimes = [];

        /// <summary>
        /// A bundle lost at 100 is refused at 159 and tried again from 160 on.
        /// </summary>
        public bool IsLost(string bundle) => m_LossTimes.TryGetValue(bundle, out var time)
            && Runtime.Clock.UnscaledGameTime - time < RetryTime;

        public void Add(string bundle) => m_LossTimes[bundle] = Runtime.Clock.UnscaledGameTime;
    }
}
