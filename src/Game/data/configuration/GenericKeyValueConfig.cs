namespace Marrowick.Game;

/// <summary>Text setting. Its name is used in messages about invalid entries.</summary>
public sealed class GenericKeyValueConfig(string id) : ObjectWithStringId(id);
