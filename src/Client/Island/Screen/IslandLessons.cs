using Ruzizezare.Client.Lobby;

namespace Ruzizezare.Client.Island;

/// <summary>Explains one thing, and waits for the click that goes on.</summary>
public sealed class IslandLesson(IReadOnlyList<FtuePrompt> prompts) : Node
{
    private FtuePromptsHandler handler = null!;

    protected override void Build()
    {
        Inset = 0;
        Children.Add(handler = new FtuePromptsHandler(prompts));
    }

    /// <param name="thing">What it is about, where only the caller knows it.</param>
    public Task Explain(int step, Node? thing = null) => Awaitable.FromCallback(done =>
    {
        Thing = thing;
        handler.Initialise(() =>
        {
            AudioManager.I.PlayClickEffect();
            handler.HideState(step);
            done();
        });
        handler.GoToState(step);
    });

    internal Node? Thing { get; private set; }
}
