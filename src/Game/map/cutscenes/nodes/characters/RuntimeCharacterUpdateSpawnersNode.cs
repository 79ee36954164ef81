/*
 * Updates the spawn rules and then resets one character by name, which OnActivate reads from the
 * bindings. Without a manager the node just finishes.
 */
namespace Marrowick.Game;

public sealed class RuntimeCharacterUpdateSpawnersNode(CharacterUpdateSpawnersNode node)
    : RuntimeBaseNode<CharacterUpdateSpawnersNode>(node)
{
    private string m_CharasterName = "";

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        m_CharasterName = runtimeMapCutscene.Read(Node.charasterName).stringValue;
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var manager = MapCharacterManager.Instance;
        if (manager != null)
        {
            // The rules come first, so the reset happens with them already up to date, even in
            // story mode.
            manager.UpdateSpawnRules(updateEvenDuringStoryMode: true);
            manager.ResetCharacter(m_CharasterName);
        }
        return Finish(runtimeMapCutscene);
    }
}
