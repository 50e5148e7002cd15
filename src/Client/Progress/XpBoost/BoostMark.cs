using System.Numerics;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Progress;

/// <summary>The lamp beside the experience that it has multiplied. It burns brighter with the win that has just been added, and leads to more of such light.</summary>
internal sealed class BoostMark : Row
{
    private const float LampSize = .39f, LampWidth = 40, LampLeft = -5.5f, LampTop = -24.5f;

    private readonly BoostLamp lamp;
    private readonly int level;

    private BoostMark(int before, int level, string factor)
    {
        this.level = level;
        lamp = new BoostLamp(LampSize, before) { Left = LampLeft, Top = LampTop };
        Gap = 2;
        var button = new LampButton { Name = "Boost", Width = LampWidth, Height = 48, CatchesPointer = true, Children = { lamp } };
        button.Clicked += static () => ModalManager.I.OpenStoreModal(StoreType.Boost, StoreSource.GameEndScreenSuperBoost);
        Children.Add([button, new Label(factor) { Style = Styles.Heading with { Size = 24, LineHeight = 30, Color = Palette.Sky300 } }]);
    }

    /// <summary>Null if the game was not boosted.</summary>
    public static Node? For(GameOutcome game)
    {
        var result = game.Result;
        if (!game.Config.IsXpBoostApplicable() || XpBoostLooks.Boost is not { } boost || result.xpWithBetXpMul <= 0 || result.xp <= result.xpWithBetXpMul)
            return null;
        var factor = (float)result.xp / result.xpWithBetXpMul;
        if (factor == XpBoostLooks.SuperFactor)
            return new BoostMark(XpBoostLooks.Levels, XpBoostLooks.Levels, XpBoostLooks.Times(factor));
        // A game that began before the event tells by its experience how long the streak was.
        var streak = result.wasXPBoostLiveAtStart
            ? boost.Data.eventWinStreak
            : ConfigManager.I.GetConfig<Protocol.Progress.XpBoostConfig>().GetStreakFromMultiplier(boost.Data.currentEventID, factor);
        return new BoostMark(result.wasXPBoostLiveAtStart ? streak - 1 : streak, streak, XpBoostLooks.TimesFor(streak));
    }

    protected override void OnStart() => lamp.TurnTo(level);

    private sealed class LampButton : Pressable
    {
        protected override void Refresh() => Scale = new Vector2(IsPressed ? .94f : IsHovered || IsFocused ? 1.08f : 1);
    }
}
