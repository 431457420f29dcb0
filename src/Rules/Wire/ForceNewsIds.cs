/*
 * Wraps one news id; the constructor without arguments leaves it at 0.
 */
namespace Rokkaku.Rules.Wire;

public class ForceNewsIds
{
    public int news_id;

    public ForceNewsIds()
    {
    }

    public ForceNewsIds(int news_id)
    {
        this.news_id = news_id;
    }
}
