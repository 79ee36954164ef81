/*
 * Shows the chest at a given number of digs, loads the digger beside it and plays the cutscene of
 * a dig. Enabling the chest starts loading the digger and shows the current progress;
 * WaitUntilLoaded holds callers back until that load has ended. DoDigSequence then steps back to
 * the state before the dig, and events in the cutscene move chest and meter forward and claim the
 * reward. Progress is read from VovadazTreasureManager's status, which is null when there is no
 * hunt, so the dig target falls back to 1.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Treasure chest in the sand, with the character who digs for it.</summary>
public sealed partial class VovadazTreasureChest : Component
{
    private const int cVovadazCharacterId = 25;

    /// <summary>Ground before the first dig.</summary>
    [Authored] internal SceneObject chest0;

    [Authored] internal SkeletonAnimation chestSpine;
    [Authored] internal string chestAnim_dig0 = "";
    [Authored] internal string chestAnim_dig1 = "";

    /// <summary>
    /// Animation from the second dig to the last but one. It is not played through; each dig shows its share of it.
    /// </summary>
    [Authored] internal string chestAnim_rising = "";
    [Authored] internal string chestAnim_complete = "";

    /// <summary>Position of the digger.</summary>
    [Authored] internal SceneObject vovadazLocation;
    [Authored] internal string vovadazAnim_idle = "";

    [Authored] internal MapCutsceneContainer digCutscene = new();

    /// <summary>
    /// Callbacks held until the digger's load ends; OnVovadazLoaded empties the list.
    /// </summary>
    private readonly List<Action> m_OnLoaded = [];
    private SceneObject? m_VovadazInstance;
    /// <summary>
    /// Set when the load ended without a digger, so that WaitUntilLoaded answers at once instead of
    /// waiting for an instance that will not come.
    /// </summary>
    private bool m_IsWithoutVovadaz;

    private static VovadazTreasureStatus? Status => VovadazTreasureManager.Instance.Status;

    /// <summary>
    /// At least 1, because the meter divides by it.
    /// </summary>
    private static int DigTarget => Math.Max(Status?.digTarget ?? 1, 1);

    /// <summary>Calls back when the digger is loaded, or has failed to load.</summary>
    public void WaitUntilLoaded(Action onComplete)
    {
        if (m_VovadazInstance != null || m_IsWithoutVovadaz)
            InvokeUtils.ProtectedInvoke(onComplete);
        else
            m_OnLoaded.Add(onComplete);
    }

    public void SetChestAnimationState(int digCount)
    {
        SceneNodeView.SetActive(chest0, digCount <= 0);
        // The animation state may not have been created yet. If it is still missing after this,
        // there is nothing to animate and only the ground object has been switched.
        if (chestSpine.State is null)
            chestSpine.Initialise(overwrite: false);
        if (chestSpine.State is null)
            return;
        (chestSpine.loop, chestSpine.TimeScale) = (true, 1);
        // Loop and time scale were reset above because ShowRising leaves the animation frozen.
        // With a target of 5, dig 1 has its own animation, digs 2 to 4 share the rising one and
        // dig 5 is complete. Completion is tested before the first dig, so a target of 1 goes
        // straight to the complete animation.
        if (digCount <= 0)
            chestSpine.AnimationName = chestAnim_dig0;
        else if (digCount >= DigTarget)
            chestSpine.AnimationName = chestAnim_complete;
        else if (digCount == 1)
            ShowFirstDig(chestSpine);
        else
            ShowRising(chestSpine, digCount);
    }

    /// <summary>Plays one dig, which the server has already counted. The last dig opens the chest.</summary>
    /// <param name="onComplete">Receives whether the sequence was completed.</param>
    public void DoDigSequence(Action<bool>? onComplete)
    {
        var controller = GetComponent<MapCutsceneController>();
        if (controller == null || Status is not { } status)
        {
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        // Copied now, because a successful claim sets the status to null while the callbacks below
        // may still need these values.
        var (digCount, isFinalDig) = (status.dig, status.dig >= DigTarget);
        var (isClaiming, isTold) = (false, false);
        // The status already includes this dig. For dig 3 the chest starts at 2, and the swap
        // event in the cutscene brings it to 3.
        SetChestAnimationState(digCount - 1);
        SetUIMeter(digCount - 1);
        if (isFinalDig)
            HideDoober();
        controller.Clear();
        (controller.autoPlay, controller.loop, controller.deleteWhenFinished) = (false, false, false);
        controller.cutscene = new MapCutsceneContainer
        {
            cutscene = digCutscene.cutscene,
            cutsceneBundleName = digCutscene.cutsceneBundleName,
            cutsceneAssetName = digCutscene.cutsceneAssetName,
            runtimeBindings =
            [
                Bind("vovadazSpine", new(FindVovadazSpine())),
                Bind("chestSpine", new(chestSpine.SceneObject)),
                Bind("isFinalDig", new(isFinalDig)),
                Bind("eventDoChestSwap", new(() =>
                {
                    SetChestAnimationState(digCount);
                    AnimateUIMeterTo(digCount);
                })),
                Bind("eventClaimChest", new(Claim)),
                .. digCutscene.runtimeBindings,
            ],
        };
        // Report the end even if the cutscene stops before the chest is opened.
        controller.onComplete = _ =>
        {
            // A normal dig counts as completed when the cutscene ends, but a last dig that ends
            // without a claim is reported as false. Once a claim has begun, its own result is
            // reported instead, as the request may outlast the cutscene.
            if (!isClaiming)
                Tell(!isFinalDig);
        };
        controller.Play();

        static RuntimeBinding Bind(string name, BindingValue value) => new(name, value);

        void Claim()
        {
            isClaiming = true;
            VovadazTreasureManager.Instance.ClaimDig(Tell);
        }

        void Tell(bool result)
        {
            // Both the cutscene's end and the claim can report, but the caller hears only the
            // first result.
            if (isTold)
                return;
            isTold = true;
            InvokeUtils.ProtectedInvoke(onComplete, result);
        }
    }

    /// <summary>Explains the digs, and offers the next quick-play shift, which earns biscuits.</summary>
    public void OnTap()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        VovadazTreasureInfoModal.ShowInTown();
    }

    protected override void Enabled()
    {
        SpawnVovadaz();
        // Capped one below the target, so that an unclaimed chest is shown closed. With a target
        // of 5 and 5 digs counted, it shows 4, and DoDigSequence plays the opening.
        var digCount = Math.Min(Status?.dig ?? 0, DigTarget - 1);
        SetChestAnimationState(digCount);
        SetUIMeter(digCount);
    }

    /// <summary>Shows the first dig without blending, since the animation may continue right away.</summary>
    private void ShowFirstDig(SkeletonAnimation chest)
    {
        chest.AnimationName = chestAnim_dig1;
        if (chest.State!.GetCurrent(0) is { } entry)
            entry.MixDuration = 0;
    }

    private void ShowRising(SkeletonAnimation chest, int digCount)
    {
        chest.loop = false;
        chest.AnimationName = chestAnim_rising;
        // Time stands still, so the pose depends only on the track time set below.
        chest.TimeScale = 0;
        if (chest.State!.GetCurrent(0) is not { } entry)
            return;
        // With a target of 6, digs 2, 3, 4 and 5 show 0, 1/3, 2/3 and 1 of the animation. The last
        // but one dig takes 1 directly, which also avoids dividing by zero when the target is 3.
        var share = digCount < DigTarget - 1 ? (digCount - 2f) / (DigTarget - 3) : 1;
        (entry.MixDuration, entry.TrackTime) = (0, share * entry.AnimationEnd);
        // Applies the new track time to the pose without advancing it.
        chest.UpdateBy(0);
    }

    private void SpawnVovadaz()
    {
        // Enabled can run again on the same chest, which keeps the digger it has.
        if (m_VovadazInstance != null)
            return;
        if (CharacterDataUtils.GetMapAssetForCharacter(cVovadazCharacterId, 0) is not { } asset)
        {
            OnVovadazLoaded(null);
            return;
        }
        // Only the template is loaded, and OnVovadazLoaded makes the copy. If the chest is
        // destroyed meanwhile, null is passed on, so nothing is copied but waiting callbacks are
        // still called.
        DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
            asset.Path,
            (_, template) => OnVovadazLoaded(this == null ? null : template),
            instantiateIfPrefab: false);
    }

    private void OnVovadazLoaded(SceneObject? template)
    {
        m_IsWithoutVovadaz = template == null;
        if (template != null)
        {
            m_VovadazInstance = template.CopyUnder(vovadazLocation);
            var spine = m_VovadazInstance.FindBelow<SkeletonAnimation>(withInactive: true);
            if (spine != null)
            {
                spine.loop = true;
                spine.AnimationName = vovadazAnim_idle;
                if (spine.State?.GetCurrent(0) is { } entry)
                    entry.MixDuration = 0;
            }
        }
        // The list is emptied before the calls, so that no callback is called again if another
        // load ends later.
        var waiting = m_OnLoaded.ToArray();
        m_OnLoaded.Clear();
        foreach (var call in waiting)
            InvokeUtils.ProtectedInvoke(call);
    }

    private SceneObject? FindVovadazSpine()
    {
        var spine = m_VovadazInstance == null ? null : m_VovadazInstance.FindBelow<SkeletonAnimation>(withInactive: true);
        return spine == null ? null : spine.SceneObject;
    }
}
