namespace Marrowick.Game;

/// <summary>For screens that dress the heroine before this has started, which would undress her again.</summary>
public sealed class ManualAvatarEquipsComponent : AvatarEquipsComponent
{
    public void Initialize() => InitializeComponent();

    protected override void Started() { }
}
