namespace Marrowick.Entities;

/// <summary>A part of an entity's data. Changing a field notifies nobody; replace the component instead.</summary>
public interface IComponent;
