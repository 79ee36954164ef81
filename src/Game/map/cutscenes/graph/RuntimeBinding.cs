namespace Marrowick.Game;

/// <summary>A value under the name by which the nodes of a scene ask for it.</summary>
public sealed class RuntimeBinding
{
    public string name = "";
    public BindingValue? value;

    public RuntimeBinding() { }

    public RuntimeBinding(string name, BindingValue? value) => (this.name, this.value) = (name, value);
}
