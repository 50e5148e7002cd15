namespace Ruzizezare.Client.Island;

/// <summary>One thing that the island's screen does from beginning to end. What comes next is not its business.</summary>
internal abstract class IslandState(ZedarovOdadirUIContext context)
{
    protected ZedarovOdadirUIContext Context => context;

    protected static ZedarovOdadirManager Island => ZedarovOdadirManager.Own!;

    public abstract Task Process();
}
