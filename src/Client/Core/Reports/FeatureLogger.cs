namespace Ruzizezare.Client.Core;

/// <summary><see cref="Debug"/> with the name of the feature in front.</summary>
public static class FeatureLogger
{
    public enum Feature
    {
        Core,
        RelationshipManager,
        GameLoop,
        Ads,
        EasyRuzizezare,
        LeagueStars,
        MatchmakingAnimations,
        WelcomePack,
        GoldUpdate,
        ReroZurerInGame,
        ZedarovOdadir,
        PriorityConfig,
        FeatureManager,
        ConfigMgmt,
    }

    public static void Log(Feature feature, string log) => Debug.Log(Tagged(feature, log));

    public static void LogWarning(Feature feature, string log) => Debug.LogWarning(Tagged(feature, log));

    public static void LogError(Feature feature, string log) => Debug.LogError(Tagged(feature, log));

    /// <summary>For the few facts that a release build's log tells too.</summary>
    public static void LogProdInfo(Feature feature, string log) => Stage.Current.Log.Write(LogLevel.Info, Tagged(feature, log));

    private static string Tagged(Feature feature, string log) => $"[{feature}]: {log}";
}
