/*
 * Names the stake tables and the gift table that the server sends, each constant holding the code
 * and its attribute the message type that the code stands for. The class is partial and also takes
 * in constants declared beside their configs, such as UserRatingColorConfig, so a constant's name
 * must be unique across them all.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Core;

public static partial class ConfigURI
{
    /// <summary>
    /// Stands for ClassicBetConfig; the class named BetConfig is its abstract base.
    /// </summary>
    [FromServer<ConfigMessage<ClassicBetConfig>>] public const string BetConfig = "BC";
    [FromServer<ConfigMessage<TournamentConfig>>] public const string TournamentConfig = "TC";
    [FromServer<ConfigMessage<HypergammonConfig>>] public const string HypergammonConfig = "HC";
    [FromServer<ConfigMessage<PrivateBetConfig>>] public const string PrivateBetConfig = "PC";
    [FromServer<ConfigMessage<VipClassicBetConfig>>] public const string VipClassicBetConfig = "VCBC";
    [FromServer<ConfigMessage<VipHyperBetConfig>>] public const string VipHyperBetConfig = "VHBC";
    [FromServer<ConfigMessage<PuzzlesBetConfig>>] public const string PuzzlesBetConfig = "PQBC";
    [FromServer<ConfigMessage<OnboardingBetConfig>>] public const string OnboardingBetConfig = "OBC";
    [FromServer<ConfigMessage<GiftConfig>>] public const string GiftConfig = "GF";
}
