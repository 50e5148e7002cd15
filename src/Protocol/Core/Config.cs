using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Core;

/// <summary>A table that the server owns and the client keeps a copy of.</summary>
public abstract class Config
{
    [JsonIgnore] public abstract int Version { get; }

    /// <summary>Called once after the table was read.</summary>
    public virtual void Initialize() { }
}
