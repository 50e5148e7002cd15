using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Session;

/// <summary>Asks a feature what it has to tell when the program starts, or starts afresh.</summary>
public delegate FeatureInfo FeatureSource();

/// <summary>The features that are there from the start. Those that arrive later register themselves with the <see cref="FeatureManager"/>.</summary>
public static class FeaturesHelper
{
    /// <summary>Enters a feature from its own folder.</summary>
    public static void Feature(this Catalog catalog, FeatureType featureType, FeatureSource source) => catalog.Add(featureType.ToString(), source);

    public static void RegisterAllStaticFeatures()
    {
        foreach (var (_, source) in Stage.Current.Catalog.All<FeatureSource>())
            FeatureManager.I.RegisterFeature(source());
    }

    public static void UnregisterAllStaticFeatures()
    {
        foreach (var (name, _) in Stage.Current.Catalog.All<FeatureSource>())
            FeatureManager.I.UnregisterFeature(Enum.Parse<FeatureType>(name), printLogs: false);
    }
}
