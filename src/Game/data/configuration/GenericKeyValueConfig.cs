namespace Marrowick.Game;

/// <summary>A setting as text. Its name stands in messages about faulty entries.</summary>
public sealed class GenericKeyValueConfig(string id) : ObjectWithStringId(id);
