namespace Marrowick.Entities;

/// <summary>The data of one aspect of an entity. Writing a field tells nobody; replacing the component does.</summary>
public interface IComponent;
