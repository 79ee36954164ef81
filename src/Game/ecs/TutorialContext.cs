using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The steps of a running tutorial. No kind of step exists so far.</summary>
[ComponentTable]
[Unbuilt("tutorials")]
public sealed partial class TutorialContext;
