using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Server.Companions;

/// <summary>How companions take part in a feature, so that it can be played by one person alone. Every class that implements it is found at the start.</summary>
internal interface ICompanionHabit : IPart
{
    /// <summary>The server has sent him a message, whatever it is.</summary>
    void Hear(Companion companion, WireMessage message)
    {
    }

    /// <summary>About once a minute, while he sits in the lobby and has nothing to do.</summary>
    void LookAround(Companion companion)
    {
    }
}
