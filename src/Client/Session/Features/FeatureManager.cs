using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Session;

/// <summary>
/// Knows which features there are, and whether each is switched on, unlocked and shown. Screens ask here, never the feature. The server
/// switches features, the tables give the levels at which they open and what is shown before.
/// </summary>
public sealed partial class FeatureManager : Singleton<FeatureManager>
{
    private const int Never = 10000;

    private readonly Dictionary<FeatureType, FeatureInfo> _featureInfoMap = [];
    private Dictionary<int, bool>? _featuresSwitchMap;

    /// <summary>Something is new about a feature: what shows it is made anew.</summary>
    public event Action? Changed;

    protected override void OnCreate()
    {
        base.OnCreate();
        FeaturesHelper.RegisterAllStaticFeatures();
    }

    /// <summary>A feature that registers again has something new to tell.</summary>
    public void RegisterFeature(FeatureInfo info)
    {
        Log($"Registering feature {info.FeatureType} with info {info}");
        _featureInfoMap[info.FeatureType] = info;
        TellNews();
    }

    /// <summary>A feature's event has begun, ended or moved on.</summary>
    public void TellNews() => Changed?.Invoke();

    public void UnregisterFeature(FeatureType featureType, bool printLogs = true)
    {
        if (_featureInfoMap.Remove(featureType))
            Log($"unregistering feature {featureType}");
        else if (printLogs)
            LogError($"Failed - unregistering feature {featureType}. Not registered!");
    }

    /// <summary>The server's word on what is on, by the feature's number. What it does not mention is on.</summary>
    public void SetFeaturesSwitch(Dictionary<int, bool>? featuresSwitch) => _featuresSwitchMap = featuresSwitch;

    public bool IsFeatureEnabled(FeatureType featureType) => _featuresSwitchMap?.GetValueOrDefault((int)featureType, true) ?? true;

    /// <summary>0 before a player has signed in.</summary>
    public int GetFeatureUnlockLevel(FeatureType featureType) => UserManager.I.userData == null
        ? 0
        : _featureInfoMap.GetValueOrDefault(featureType)?.IsForAllLevels() == true
        ? 1
        : ConfigManager.I.GetConfig<UnlockLevelConfig>().UnlockLevels?.GetValueOrDefault((int)featureType, Never) ?? Never;

    public bool IsFeatureUnlocked(FeatureType featureType) =>
        IsFeatureEnabled(featureType) && UserManager.I.GetCurrentLevel() >= GetFeatureUnlockLevel(featureType);

    /// <summary>Unlocked, or shown while it is locked.</summary>
    public bool IsFeatureVisible(FeatureType featureType) =>
        IsFeatureUnlocked(featureType) || ConfigManager.I.GetConfig<VisibilityConfig>().FeatureVisibility?.GetValueOrDefault((int)featureType) == true;

    /// <summary>What the server has switched off has no place in the lobby, not even while it is locked.</summary>
    public bool HasPlace(FeatureType featureType) => IsFeatureEnabled(featureType) && IsFeatureVisible(featureType);

    /// <summary>Whether a part of a screen shows that belongs to no feature, such as "SocialTab".</summary>
    public bool IsNonFeatureComponentVisible(string title) =>
        ConfigManager.I.GetConfig<VisibilityConfig>().CustomSubCategoryVisibility?.GetValueOrDefault(title) == true;

    /// <summary>The features that have told of themselves, by their numbers.</summary>
    public IEnumerable<FeatureType> Registered => _featureInfoMap.Keys.Order();

    /// <summary>Whether the feature has told of itself. One that has not cannot be shown.</summary>
    public bool IsRegistered(FeatureType featureType) => _featureInfoMap.ContainsKey(featureType);

    public FeatureAssetsRefSO? GetFeatureRefs(FeatureType featureType)
    {
        var refs = _featureInfoMap.GetValueOrDefault(featureType)?.AssetsRef;
        if (refs == null)
            LogError($"{featureType} has not said how it looks.");
        return refs;
    }

    /// <summary>The key of the feature's title.</summary>
    public string GetFeatureTitle(FeatureType featureType)
    {
        if (_featureInfoMap.TryGetValue(featureType, out var info))
            return info.GetTitle();
        LogError($"No FeatureInfo present for featuretype: {featureType}");
        return "Invalid Feature";
    }

    public bool CanShowShopCardFor(FeatureType featureType)
    {
        if (!_featureInfoMap.TryGetValue(featureType, out var info) || !IsFeatureVisible(featureType) || info.CanShowShopCardCustomProvider?.Invoke() == false)
            return false;
        if (info.AssetsRef == null)
            LogError($"Assets refs is null for {featureType}.");
        return info.AssetsRef?.ShopCard != null;
    }

    /// <summary>What a player who reaches this level has to look forward to.</summary>
    public List<FeatureType> GetFeaturesUnlockedAtLevel(int level) =>
        [.. Enum.GetValues<FeatureType>().Union(Registered).Order().Where(feature => feature != FeatureType.None && IsFeatureEnabled(feature) && GetFeatureUnlockLevel(feature) == level)];

    public string GetUnlockMessageForFeature(FeatureType featureType) => LocaleManager.I.GetLocaleString("REACH_TO_UNLOCK",
        ("LVL", GetFeatureUnlockLevel(featureType)),
        ("XYZ", LocaleManager.I.GetLocaleString(GetFeatureTitle(featureType))));

    private static void Log(string text) => FeatureLogger.Log(FeatureLogger.Feature.FeatureManager, text);

    private static void LogError(string text) => FeatureLogger.LogError(FeatureLogger.Feature.FeatureManager, text);
}
