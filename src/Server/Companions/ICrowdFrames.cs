namespace Ruzizezare.Server.Companions;

/// <summary>Knows the frames that invented players wear. The feature in which a frame is won brings it.</summary>
internal interface ICrowdFrames : IPart
{
    /// <summary>Null for a player who has won none.</summary>
    string? Find(Extra extra, Crowd crowd);
}
