using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Core;

/// <summary>A table that the server owns and the client keeps a copy of.</summary>
/// <remarks>A new table needs its class, which says its number; an entry for its <see cref="ConfigMessage{T}"/> in the context of generated code
/// of its folder; a payload URI like those of <see cref="ConfigURI"/>; and the values to begin with, in a file beside it.</remarks>
public abstract class Config
{
    /// <summary>Another one for each content, see <see cref="ShippedTables"/>.</summary>
    [JsonIgnore] public abstract int Version { get; set; }

    /// <summary>Whether this should say the same as another table of its kind.</summary>
    public virtual bool IsSameAs(Config other) => other.Version == Version;

    /// <summary>Called once after the table was read.</summary>
    public virtual void Initialize() { }

    /// <summary>Why the game cannot be played by the table. Whoever runs a server may have changed it, and is told so before anybody plays. That no figure
    /// is below 0 is seen to.</summary>
    /// <param name="tables">The others, which may have been changed, too.</param>
    public virtual IEnumerable<TableFault> FindFaults(IConfigSource tables) => [];

    /// <summary>What in the table doesn't do what its host expects. The game can be played by it all the same, so the server only logs this.</summary>
    public virtual IEnumerable<TableFault> FindDoubts() => [];
}
