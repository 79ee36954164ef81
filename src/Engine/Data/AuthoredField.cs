using System.Reflection;
using System.Text;

namespace Marrowick.Engine;

/// <summary>A field that scenes, templates and data assets set by name.</summary>
internal sealed class AuthoredField(FieldInfo info)
{
    public FieldInfo Info { get; } = info;

    public string Name => Info.Name;

    public byte[] StoredName { get; } = Encoding.UTF8.GetBytes(info.Name);

    public Type Type => Info.FieldType;

    public object? Read(object owner) => Info.GetValue(owner);

    public void Fill(object owner, object? value) => Info.SetValue(owner, value);
}
