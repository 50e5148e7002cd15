using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>While a feast lasts, its offers stand in another place at each of the day's first visits.</summary>
public sealed class DialogFrameManager : Singleton<DialogFrameManager>
{
    private DateTime lastDateChecked;
    private int edlpChangeCount;

    /// <summary>Counts a visit, and says where it leads. After the day's last change the place stays.</summary>
    public string? GetEDLPFrame(EDLPFrame frame)
    {
        var today = ClockTime.LocalNow.Date;
        (lastDateChecked, edlpChangeCount) = (today, today == lastDateChecked ? edlpChangeCount + 1 : 1);
        return frame.EDLPkey?.Take(Math.Min(edlpChangeCount, frame.MaxCap - 1)).LastOrDefault();
    }
}
