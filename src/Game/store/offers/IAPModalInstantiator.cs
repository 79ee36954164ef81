/*
 * Runs the window around a package's layout. Show pushes the scene and passes the package to
 * InstantiateModalPrefab, which loads the layout; FillLayout attaches it and calls
 * IAPModal.Populate, and the layout calls ShowModal when it is ready. Closing ends in
 * BeginClosing, whose animation pops the scene. The two tween fields double as flags, so that
 * repeated calls start neither animation twice.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Window for one package, which provides its own layout.</summary>
public sealed class IAPModalInstantiator : Component
{
    private const float Grown = 1.1f, Gone = 0.0001f;

    /// <summary>Parent of the layout.</summary>
    [Authored] internal SceneObject m_ModalParent;

    [Authored] internal CurrencyHudBase? m_CurrencyHud;

    private Tween? m_OpeningSequence;
    private Tween? m_ClosingSequence;

    public static void Show(StorePackage storePackage) => SceneManager.Instance.PushScene(ScenePaths.kIAPModal, scene =>
    {
        var modal = SceneUtils.GetComponentInScene<IAPModalInstantiator>(scene);
        if (modal != null)
            modal.InstantiateModalPrefab(storePackage);
    });

    public void InstantiateModalPrefab(StorePackage storePackage)
    {
        if (storePackage.GetPrefab("iap_modal") is not { } layout)
        {
            DebugUtils.LogError(
                $"No IAP Modal prefab defined for store package {storePackage.id}", maxRepetitions: 1);
            // Without a layout nothing would ever call ShowModal, so the empty scene is closed
            // again.
            DismissModal();
            return;
        }
        DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
            layout.Path, (_, made) => FillLayout(made, storePackage), instantiateIfPrefab: true);
    }

    public void ShowModal()
    {
        if (m_OpeningSequence is not null)
            return;
        m_ModalParent.Transform.LocalScale = Vector3.Zero;
        m_OpeningSequence = ScaleBy(1);
    }

    public void DismissModal()
    {
        // The sound belongs to this method only; BeginClosing closes silently.
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        BeginClosing();
    }

    public void BeginClosing()
    {
        // The scene is popped only at the end of the animation, which still needs the window's
        // objects.
        if (m_ClosingSequence is null)
            m_ClosingSequence = ScaleBy(Gone).OnEnd(() =>
                SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true));
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(DismissModal, popActionOnBackButtonPressed: true);

    protected override void Started()
    {
        if (m_CurrencyHud != null)
            m_CurrencyHud.SetCloseButtonAction(DismissModal);
    }

    /// <summary>
    /// Finds the action registered in Enabled, because delegates for the same method of the same
    /// object are equal.
    /// </summary>
    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(DismissModal);

    private void FillLayout(SceneObject? made, StorePackage package)
    {
        if (made == null)
            return;
        // The window may have been closed during loading. Nothing else takes over the new object
        // then, so it is destroyed here.
        if (this == null)
        {
            made.Destroy();
            return;
        }
        made.SetParent(m_ModalParent, keepWorld: false);
        (made.Transform.LocalPosition, made.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        var layout = made.GetComponent<IAPModal>();
        if (layout != null)
            layout.Populate(package, this);
    }

    /// <summary>
    /// Scales to 1.1 in 0.25 seconds and from there to the end value in 0.15, so the window
    /// overshoots when opening and swells briefly before it shrinks away.
    /// </summary>
    private Tween ScaleBy(float end)
    {
        var place = m_ModalParent.Transform;
        return new Sequence()
            .Append(place.TweenScale(Grown, 0.25f).WithEase(Ease.InQuadratic))
            .Append(place.TweenScale(end, 0.15f).WithEase(Ease.OutQuadratic))
            .BoundTo(this);
    }
}
