/*
 * Joins a texture with one layer and one level to a depth and stencil buffer in a framebuffer.
 * Callers draw by binding Handle, and then use Picture like another picture. The texture belongs
 * to this object, so Picture must not be drawn after Dispose. The constructor leaves the new
 * framebuffer bound, so whoever draws next has to bind the target they want.
 */
using Silk.NET.OpenGL;

namespace Rokkaku.Platform.Graphics;

/// <summary>A picture that can be drawn into like the window, with a depth buffer of its own.</summary>
public sealed class RenderTarget : IDisposable
{
    private readonly GL gl;
    private readonly Texture texture;
    private readonly uint depthBuffer;

    internal RenderTarget(GL gl, int width, int height)
    {
        this.gl = gl;
        texture = new Texture(gl, width, height, 1, 1);
        // Pictures drawn by the graphics card have their lowest row first.
        Picture = new GpuPicture(texture, 0, width, height, Vector2.Zero, Vector2.One, null);
        depthBuffer = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depthBuffer);
        // Depth and stencil share one buffer, which is why it is attached below as
        // DepthStencilAttachment. Its size equals the texture's.
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Depth24Stencil8, (uint)width, (uint)height);
        Handle = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Handle);
        gl.FramebufferTextureLayer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, texture.Handle, 0, 0);
        gl.FramebufferRenderbuffer(
            FramebufferTarget.Framebuffer, FramebufferAttachment.DepthStencilAttachment, RenderbufferTarget.Renderbuffer, depthBuffer);
    }

    public GpuPicture Picture { get; }

    public int Width => texture.Width;

    public int Height => texture.Height;

    internal uint Handle { get; }

    public void Dispose()
    {
        gl.DeleteFramebuffer(Handle);
        gl.DeleteRenderbuffer(depthBuffer);
        texture.Dispose();
    }
}
