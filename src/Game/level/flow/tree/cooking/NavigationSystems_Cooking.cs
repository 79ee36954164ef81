using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems for walking without furniture, markers or other floors.</summary>
public sealed class NavigationSystems_Cooking : Feature
{
    public NavigationSystems_Cooking(Contexts contexts)
    {
        Add(new AssignNavGridsToUndefinedAgentsSystem(contexts));
        Add(new FollowDestinationQueueSystem(contexts));
        Add(new GeneratePath2DSystem(contexts));
        Add(new FollowPath2DSystem(contexts));
    }
}
