namespace Ruzizezare.Client.Game;

/// <summary>The scene with the board. Games that follow each other without a way back to the lobby share it.</summary>
internal sealed class GameTable
{
    /// <summary>The scene is there, or on its way.</summary>
    public bool IsLaid { get; private set; }

    /// <summary>Null until the scene is there.</summary>
    public IGameBoard? Board { get; set; }

    /// <summary>Says who has won.</summary>
    public IWinLossIndicator? Banner { get; private set; }

    public void Load(GameSession game)
    {
        if (IsLaid)
            return;
        IsLaid = true;
        AudioManager.I.StopMusic();
        var manager = game.Manager;
        game.Stage.Scenes.Load(SceneNames.Game).Completed += scene =>
        {
            // The table may have been left before it was there, or another game may have come to it.
            if (manager.Session is { } present && present.Table == this)
                OnLoaded(scene, present);
        };
    }

    private void OnLoaded(Scene scene, GameSession game)
    {
        AudioManager.I.PlayGameSceneBGM();
        Banner = scene as IWinLossIndicator ?? scene.Find<IWinLossIndicator>();
        game.OnBoardLoaded(scene as IGameBoard ?? scene.Find<IGameBoard>() ?? throw new InvalidOperationException("The game scene has no board."));
    }
}
