namespace Ruzizezare.Worlds;

/// <summary>How a client takes part in a world.</summary>
public static class Guest
{
    /// <summary>What a client is started with that lives there.</summary>
    public static Launch Launch(this World world, WorldRoute route) =>
        new() { Server = Task.FromResult(world.Address), Route = route, Clock = world.Clock, PushSource = new WorldPush(world) };

    /// <summary>From now on all others live on whenever this client does, and it lives on with them.</summary>
    public static Life Join(this World world, StageDriver driver)
    {
        var life = world.Join(driver.Frame);
        driver.Lived += life.OnLived;
        return life;
    }
}
