namespace Marrowick.Game;

/// <summary>Named value that the nodes of a cutscene can read.</summary>
public sealed class RuntimeBinding
{
    public string name = "";
    public BindingValue? value;

    public RuntimeBinding() { }

    public RuntimeBinding(string name, BindingValue? value) => (this.name, this.value) = (name, value);
}
