/*
 * Registers what the game part brings to the catalog: two features, the game scene, the handler
 * for game messages, a check of the user record and two kinds of local play. The lambdas reach for
 * GameManager.I only when they are called, so AddTo itself does not need it.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Game;

/// <summary>The messages of games, and what of them opens by itself: the short game, and other dice for gems.</summary>
internal sealed class GameContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Feature(FeatureType.Hypergammon, static () => new FeatureInfo
        {
            FeatureType = FeatureType.Hypergammon,
            AssetsRef = new FeatureAssetsRefSO { TitleLocaleTag = "HYPERGAMMON", FeatureSprite = "checkers/three" },
        });
        catalog.Feature(FeatureType.REROLL, static () => new FeatureInfo
        {
            FeatureType = FeatureType.REROLL,
            AssetsRef = new FeatureAssetsRefSO { TitleLocaleTag = "RE_ROLL", FeatureSprite = "diceIcon0" },
        });
        catalog.Add(SceneNames.Game, new ConnectedScene(static () => GameManager.I.ShouldCheckNetwork(includeGameover: false), static () => GameManager.I.RouterJoinAckHandler()));
        catalog.Router(RouterHeader.Game, static message => GameManager.I.OnMessage(message));
        // Remembers a join only if the record has the player at a table and this device knows of
        // no unfinished game, so that a known one is not overwritten.
        catalog.UserRecord("unfinished game", order: -200, static record =>
        {
            // It may have been begun on another device.
            if (record.sitsAtTable && !UnfinishedGame.IsKnown)
                UnfinishedGame.RememberJoin(SuiteType.Regular);
        });
        // The two conditions exclude each other through isRemoteGame, so no game matches both; a
        // remote game outside onboarding matches neither.
        catalog.GameKind("device", new DeviceGameKind(), static game => !game.isRemoteGame);
        catalog.GameKind("first-games", new FirstGameKind(), static game => game is { isRemoteGame: true, IsOnboardingMode: true });
    }
}
