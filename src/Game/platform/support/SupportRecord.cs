namespace Marrowick.Game;

/// <summary>What the game and the module for support tell each other.</summary>
public abstract record SupportRecord : ISerializableJsonObject
{
    public abstract void WriteObject(JsonStringer json);

    public sealed override string ToString() => $"#{GetType().FullName}{JsonUtil.ToJson(this)}";
}
