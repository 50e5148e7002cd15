using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Server.Companions;

/// <summary>How companions take part in a feature, so that it can be played by one person alone.</summary>
internal interface ICompanionHabit : IPart
{
    /// <summary>The companion has received a message of any kind from the server.</summary>
    void Hear(Companion companion, WireMessage message)
    {
    }

    /// <summary>About once a minute, while the companion is in the lobby and has nothing to do.</summary>
    void LookAround(Companion companion)
    {
    }
}
