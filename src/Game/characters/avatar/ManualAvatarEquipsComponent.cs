using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Variant for screens that dress Nell before this component starts, which would reset her clothes.</summary>
public sealed class ManualAvatarEquipsComponent : AvatarEquipsComponent
{
    /// <summary>Initializes the component on the figure's object, if it has one.</summary>
    public static void InitializeFor(Component? figure)
    {
        var wardrobe = figure == null ? null : figure.GetComponent<ManualAvatarEquipsComponent>();
        if (wardrobe != null)
            wardrobe.Initialize();
    }

    public void Initialize() => InitializeComponent();

    protected override void Started() { }
}
