using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>For screens that dress the heroine before this has started, which would undress her again.</summary>
public sealed class ManualAvatarEquipsComponent : AvatarEquipsComponent
{
    /// <summary>The one beside this figure, if there is one.</summary>
    public static void InitializeFor(Component? figure)
    {
        var wardrobe = figure == null ? null : figure.GetComponent<ManualAvatarEquipsComponent>();
        if (wardrobe != null)
            wardrobe.Initialize();
    }

    public void Initialize() => InitializeComponent();

    protected override void Started() { }
}
