namespace Ruzizezare.Protocol.Core;

/// <summary>Holds the tables that the game is played by.</summary>
public interface IConfigSource
{
    /// <summary>The table of this class; an empty one if there is none.</summary>
    T GetConfig<T>() where T : Config, new();
}
