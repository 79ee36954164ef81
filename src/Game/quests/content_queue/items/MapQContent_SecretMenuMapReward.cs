/*
 * Closes the secret menu, presents each won look in town and then returns to the menu if asked to.
 * Show puts the old looks back and moves the camera, Reveal switches to the new look, and after a
 * pause or the player's choice Show runs with the next index. CleanUp ends the sequence, whether
 * the list is done, the camera did not arrive or the item is skipped. Delayed steps check
 * m_IsActive, since the sequence may have ended while they waited.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows newly won looks in town, one after another. The secret menu is closed meanwhile.</summary>
public sealed class MapQContent_SecretMenuMapReward(
    Scene secretMenuSceneToPop, IReadOnlyList<MapQContent_SecretMenuMapReward_RewardData> mapItems,
    bool navigateBackToSecretMenu = true) : IContent
{
    private const float SecondsBeforeChange = 1, SecondsToAdmire = 3, SecondsOfFireworks = 10;

    private static readonly AssetPath s_Fireworks =
        new("bundle_particles_effects", "burstFireworksplosionSparkle");

    /// <summary>
    /// Emptied by CleanUp, so a late camera or scene callback finds no look left to show or
    /// restore.
    /// </summary>
    private IReadOnlyList<MapQContent_SecretMenuMapReward_RewardData> m_MapItems = mapItems;
    private int m_CurrentMapItemIndex;
    private bool m_HasPoppedSecretMenu;
    private bool m_IsActive;

    public ContentType Type => ContentType.SecretMenuMapReward;

    private static MapSceneManager Town => MapSceneManager.Instance;

    public static void Enqueue(Scene secretMenu, params MapQContent_SecretMenuMapReward_RewardData[] looks) =>
        MapContentQueue.TryEnqueue(new MapQContent_SecretMenuMapReward(secretMenu, looks), addToFront: true);

    /// <summary>
    /// Needs the secret menu on top, not the bare map, because Consume starts by closing it.
    /// </summary>
    public bool CanConsume() => SceneManager.Instance.IsTopLoadedScene(ScenePaths.kSecretMenuModal);

    public bool Consume()
    {
        m_IsActive = true;
        SceneManager.Instance.PopScene(
            secretMenuSceneToPop, allowWhenTransitioning: true,
            _ =>
            {
                m_HasPoppedSecretMenu = true;
                Show(m_CurrentMapItemIndex);
            },
            CleanUp);
        return true;
    }

    public bool IsActive() => m_IsActive;

    public void Skip() => CleanUp();

    private static void SetState(MapItem item, string look, GroupTransition.TransitionSpeed speed) =>
        Town.SetGroupState(item.mapItemGroup!.name, look, speed);

    /// <summary>
    /// An index past the end finishes the sequence: two looks lead to Show(0), Show(1) and then
    /// Show(2), which only cleans up.
    /// </summary>
    private void Show(int i)
    {
        m_CurrentMapItemIndex = i;
        if (i >= m_MapItems.Count)
        {
            CleanUp();
            return;
        }
        SceneManager.Instance.StoryInProgress = true;
        // Looks before i have been revealed and keep their new state; at i = 1 of two, only the
        // second is put back.
        RestoreFrom(i);
        MapCameraManager.Instance.CameraPanZoomTo(
            m_MapItems[i].mapItemReward.mapItemGroup!.name, () => RestoreFrom(i), hasArrived =>
            {
                if (hasArrived)
                    DelayedCallbackExecutor.Instance.Add(() => Reveal(i), SecondsBeforeChange);
                else
                    CleanUp();
            });
    }

    /// <summary>Shows the previous look again, although the player already owns the new one.</summary>
    private void RestoreFrom(int i)
    {
        // A previous id that finds no look, such as a negative one for none, falls back to the
        // default look.
        foreach (var (item, before) in m_MapItems.Skip(i).Select(static look => (look.mapItemReward, look.previousMapItem)))
            SetState(
                item, MapManager.GetMapItemFromId(item.mapItemGroup!.id, before)?.name ?? MapItem.DefaultName,
                GroupTransition.TransitionSpeed.Instant);
    }

    private void Reveal(int i)
    {
        // Skip may have run during the delay. The list would then be empty and the index below
        // would throw.
        if (!m_IsActive)
            return;
        var item = m_MapItems[i].mapItemReward;
        var group = item.mapItemGroup!;
        SetState(item, item.name, GroupTransition.TransitionSpeed.Short);
        SpawnFireworks(group.name);
        AudioManager.Instance.PlaySound("event:/sfx/map/common_cutscene/fireworks_2");
        // Moves on after 3 seconds. If the group has more than one visible look, the next step
        // waits for the selection's callback.
        DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                if (!m_IsActive)
                    return;
                // With a single look, there is nothing left to choose.
                if (group.mapItems.Values.Count(static look => look.IsVisibleInUI()) > 1)
                    Town.BeginMapGroupSelection(
                        group.id, 0, 0, refreshQuestsOnSuccess: false, default, _ => Show(i + 1));
                else
                    Show(i + 1);
            },
            SecondsToAdmire);
    }

    /// <summary>
    /// Decoration only: without a camera position or a loaded template no fireworks appear, and the
    /// sequence goes on, since nothing waits for them.
    /// </summary>
    private static void SpawnFireworks(string groupName)
    {
        if (!MapCameraManager.Instance.GetCameraPositionAndSizeForMapGroup(
            groupName, new Rect(0, 0, 1, 1), out var position, out _, false, false))
            return;
        DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(s_Fireworks, (path, template) =>
        {
            if (template == null)
            {
                DebugUtils.LogError($"The fireworks {path} could not be loaded.");
                return;
            }
            var fireworks = template.CopyAt(new Vector3(position.X, position.Y, 0));
            fireworks.AddComponent<SortingGroup>().SortingOrder = 5;
            fireworks.DestroyAfter(SecondsOfFireworks);
        });
    }

    private void CleanUp()
    {
        (m_MapItems, m_CurrentMapItemIndex) = ([], 0);
        // Returns to the menu only if this item has closed it and is still active. The item then
        // stays active until PushScene calls back, so End must be passed for both outcomes.
        if (m_HasPoppedSecretMenu && navigateBackToSecretMenu && m_IsActive)
            SceneManager.Instance.PushScene(ScenePaths.kSecretMenuModal, _ => End(), _ => End());
        else
            End();
        // Keeps a second CleanUp from pushing the menu again while the first push is still under
        // way.
        m_HasPoppedSecretMenu = false;

        void End()
        {
            // An item skipped before its turn was never active, and must not clear a flag that
            // another item may have set.
            if (m_IsActive)
                SceneManager.Instance.StoryInProgress = false;
            m_IsActive = false;
        }
    }
}
