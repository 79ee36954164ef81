namespace Marrowick.Game;

public sealed class RuntimeCharacterUpdateSpawnersNode(CharacterUpdateSpawnersNode node)
    : RuntimeBaseNode<CharacterUpdateSpawnersNode>(node)
{
    private string charasterName = "";

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        charasterName = runtimeMapCutscene.Read(Node.charasterName).stringValue;
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var manager = MapCharacterManager.Instance;
        if (manager != null)
        {
            manager.UpdateSpawnRules(updateEvenDuringStoryMode: true);
            manager.ResetCharacter(charasterName);
        }
        return Finish(runtimeMapCutscene);
    }
}
