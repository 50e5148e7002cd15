namespace Ruzizezare.Server;

/// <summary>Does something of its own accord for as long as the server runs.</summary>
internal interface IBackgroundPart : IPart
{
    void Start()
    {
    }

    Task StopAsync();
}
