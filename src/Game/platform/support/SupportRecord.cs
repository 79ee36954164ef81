namespace Marrowick.Game;

/// <summary>Base class of records exchanged with the support module.</summary>
public abstract record SupportRecord : ISerializableJsonObject
{
    public abstract void WriteObject(JsonStringer json);

    public sealed override string ToString() => $"#{GetType().FullName}{JsonUtil.ToJson(this)}";
}
