namespace Marrowick.Game;

/// <summary>A value that writes itself whole, its key included.</summary>
public interface ISerializableJson
{
    void Write(JsonStringer json, string? key);
}
