using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Platform;

/// <summary>
/// Starts the outside services that the tables name: those that make links, and those that know where players come from. A service that fails
/// keeps nothing from the others.
/// </summary>
public sealed class PluginManager : Singleton<PluginManager>
{
    /// <summary>By then the player sees his lobby, or the lesson.</summary>
    private const double SecondsAfterLoading = 1;

    private readonly AttributionSettings settings = new();
    private bool initialized;

    /// <summary>The ways to the services. They are set before the services are started.</summary>
    public IAdjustBridge AdjustBridge { get => field ??= new LocalBridge(settings); set; }
    public ISingularBridge SingularBridge { get => field ??= new LocalBridge(settings); set; }

    /// <summary>Nothing that a player waits for needs the services.</summary>
    public void InitializeInLobby()
    {
        var loading = Stage.Scenes.ActiveName;
        if (!initialized)
            Stage.Scenes.Changed += OnSceneChanged;

        void OnSceneChanged(string? before, string name)
        {
            if (name == loading)
                return;
            Stage.Scenes.Changed -= OnSceneChanged;
            AfterReal(SecondsAfterLoading, Initialize);
        }
    }

    /// <summary>Once: tables that come later change who is asked and told, not who is there.</summary>
    public void Initialize()
    {
        if (initialized)
            return;
        initialized = true;
        var services = ConfigManager.I.GetConfig<AppConfig>().pluginConfigs;
        var singular = new SingularAdapter(SingularBridge, settings);
        foreach (var sdk in services?.deepLinkPluginConfig?.GetAllProviderTypes() ?? [])
            if (sdk switch { DeepLinkSDK.Singular => singular, DeepLinkSDK.Firebase => new FirebaseDynamicLinkAdapter(), _ => (IDeepLinkAdapter?)null } is { } adapter)
                Stage.Log.Guard(this, $"the start of links by {sdk}", () => DeepLinkManager.I.Initialize(sdk, adapter));
        foreach (var sdk in services?.attributionPluginConfig?.GetAllProviderTypes() ?? [])
            if (sdk switch { AttributionSDK.Singular => singular, AttributionSDK.Adjust => new AdjustAttributionAdapter(AdjustBridge, settings), _ => (IAttributionAdapter?)null } is { } adapter)
                Stage.Log.Guard(this, $"the start of attribution by {sdk}", () => AttributionManager.I.Initialize(sdk, adapter));
        AttributionManager.I.Open();
    }
}
