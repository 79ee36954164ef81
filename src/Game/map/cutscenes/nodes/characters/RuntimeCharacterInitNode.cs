/*
 * Brings the characters a cutscene needs into place in a single step, then gets the rest of the
 * town out of the way. OnStep pairs each template with the position at the same index and hands
 * both to Bring, which finds or spawns the character, places it and binds it under the template's
 * name. Hiding and releasing are each paired with a cleanup action on the running cutscene.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeCharacterInitNode(CharacterInitNode node) : RuntimeBaseNode<CharacterInitNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var manager = MapCharacterManager.Instance;
        if (manager == null)
            return Finish(runtimeMapCutscene);
        foreach (var (i, template) in Node.charactersToFind.Index())
        {
            // A null template is skipped but still uses up its index, so later templates keep
            // their own positions. Past the end of positionInfo the place is null and Bring does
            // not move the character.
            if (template != null)
                Bring(manager, template, Node.positionInfo.ElementAtOrDefault(i), runtimeMapCutscene);
        }
        if (Node.hideOthers || Node.hideOtherPeople || Node.keepsClear.Count > 0)
        {
            // With hideOthers set swimmers go too; with only hideOtherPeople they stay. KeepClear
            // applies only when neither flag is set.
            if (Node.hideOthers || Node.hideOtherPeople)
                manager.HideNonQuestCharacters(keepsSwimming: !Node.hideOthers);
            else
                manager.KeepClear(Node.keepsClear, Node.expected);
            runtimeMapCutscene.AddCleanupAction(() =>
            {
                // Cleanup runs later, when the manager may be gone.
                if (manager != null)
                    manager.ShowAllCharacters();
            });
        }
        return Finish(runtimeMapCutscene);
    }

    /// <summary>Positions at which the others in the cutscene are, or will be.</summary>
    private List<Vector2> OthersAt(
        CharacterInitNode.PositionInfo place, MapCharacterManager manager, MapCharacter character) =>
    [
        .. Node.positionInfo.OfType<CharacterInitNode.PositionInfo>().Where(other => !ReferenceEquals(other, place))
            .SelectMany(static other => new[] { other.worldPos, other.goal }),
        .. manager.GetActiveCharacters().Where(other => other.isQuestCutsceneControlled && !ReferenceEquals(other, character))
            .Select(static other => other.Transform.Position.AsVector2()),
    ];

    private void Bring(
        MapCharacterManager manager, SceneObject template, CharacterInitNode.PositionInfo? place, RuntimeMapCutscene run)
    {
        var character = manager.FindOrSpawnCutsceneCharacter(template);
        if (character == null)
            return;
        if (place is { warpToPos: true })
        {
            // Without a walking distance the character warps. Otherwise it appears at worldPos
            // only if it cannot walk up to the goal.
            if (place.longestWalk <= 0)
                character.WarpTo(place.worldPos);
            else if (!character.CanWalkUp(place.goal, place.longestWalk, OthersAt(place, manager, character)))
                character.Appear(place.worldPos);
            // Birds may be on a roof.
            character.SetTargetElevation(0, warpToIt: true);
            character.SetFlipX(place.facingLeft);
            character.ClearOverrideAnimation();
        }
        run.SetRuntimeBinding(template.Name, new BindingValue(character.SceneObject));
        if (Node.doNotRelease)
            return;
        run.AddCleanupAction(() =>
        {
            if (manager != null && template != null)
                manager.ReleaseCutsceneCharacter(template);
        });
    }
}
