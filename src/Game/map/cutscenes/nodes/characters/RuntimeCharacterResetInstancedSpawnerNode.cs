/*
 * Respawns or despawns the characters of the spawners on one scene object. OnActivate reads the
 * object and the choice from the bindings, and OnStep applies them and finishes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeCharacterResetInstancedSpawnerNode(CharacterResetInstancedSpawnerNode node)
    : RuntimeBaseNode<CharacterResetInstancedSpawnerNode>(node)
{
    private SceneObject? m_InstancedMapCharacterSpawner;
    private bool m_Respawn;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        m_InstancedMapCharacterSpawner = runtimeMapCutscene.Read(Node.instancedMapCharacterSpawner).gameObjectValue;
        m_Respawn = runtimeMapCutscene.Read(Node.respawn).boolValue;
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        if (m_InstancedMapCharacterSpawner != null)
        {
            // An object may carry several spawners, and each gets the same treatment. A missing
            // object leaves nothing to do, and the node still finishes.
            foreach (var spawner in m_InstancedMapCharacterSpawner.GetComponents<InstancedMapCharacterSpawn>())
            {
                if (m_Respawn)
                    spawner.TryRespawnCharacter();
                else
                    spawner.DespawnCharacter();
            }
        }
        return Finish(runtimeMapCutscene);
    }
}
